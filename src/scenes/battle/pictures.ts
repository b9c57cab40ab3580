// Pictures on the field are drawn much smaller than they are: theirs keep clean outlines at every size.
export { addSmoothImage as addFieldImage } from '../../render/pictures.ts';

// The four kinds of points of a fight. A plain {x, y} fits all of them; one that came out of a conversion fits
// only where its own kind is asked for.

/** The simulation's units: x grows from the crystal toward the forest, y over the lanes. */
export interface FieldPoint {
  x: number;
  y: number;
  readonly space?: 'field';
}

/** The picture of 1280 by 720 in which the field is laid out; the battle camera carries it to the canvas. */
export interface WorldPoint {
  x: number;
  y: number;
  readonly space?: 'world';
}

/** The interface: canvas pixels from where `hudFrame` begins, divided by its scale. */
export interface HudPoint {
  x: number;
  y: number;
  readonly space?: 'hud';
}

/** Pixels of the canvas, as pointers bring them. */
export interface CanvasPoint {
  x: number;
  y: number;
  readonly space?: 'canvas';
}

/** A place on the road: how far from the crystal, and which lane. */
export interface RoadPoint {
  x: number;
  lane: number;
}

/** How the world lies on the canvas: canvas = (ox + x * s, oy + y * s). */
export interface WorldFit {
  s: number;
  ox: number;
  oy: number;
}

// Reptile parts: scale, frill and claw, violet and lime. None of them is in a hurry.

export const VIOLET = '#9F6FD8';
export const PALE = '#C9A8E8';
export const LIME = '#C2E648';
export const WOOD = '#B98452';

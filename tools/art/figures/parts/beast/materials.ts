// Beast parts: fur in locks, horn with rings, brown and cream. They look dug up, shed and lived in.

export const FUR = '#A9622F';
export const DARK = '#7D4427';
export const CREAM = '#FFE0AC';
export const BONE = '#F3DFB4';
export const SKIN = '#F0A088';
export const TIN = '#B9C2CC';
export const BRASS = '#E8B64C';
export const RED = '#D2483F';
export const TOOTH = '#FFFDF2';

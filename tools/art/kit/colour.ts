// One colour module for everything that is drawn. Colours are mixed in OKLab, so that tones stay clean.
// Figures take their tones from shadeOf and lightOf, the painted world from shade and light.

export const INK = '#3B2A1A';
const RAD = Math.PI / 180;
const clamp = (v: number, lo = 0, hi = 1) => Math.max(lo, Math.min(hi, v));

type Lab = [number, number, number];
const toLin = (c: number) => (c <= 0.04045 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4);
const toGam = (c: number) => (c <= 0.0031308 ? 12.92 * c : 1.055 * c ** (1 / 2.4) - 0.055);
const labCache = new Map<string, Lab>();
export function lab(hex: string): Lab {
  let v = labCache.get(hex);
  if (v) return v;
  const h = hex.length === 4 ? '#' + Array.from(hex.slice(1), (c) => c + c).join('') : hex;
  const n = parseInt(h.slice(1, 7), 16);
  const r = toLin((n >> 16) / 255),
    g = toLin(((n >> 8) & 255) / 255),
    b = toLin((n & 255) / 255);
  const l = Math.cbrt(0.4122214708 * r + 0.5363325363 * g + 0.0514459929 * b),
    m = Math.cbrt(0.2119034982 * r + 0.6806995451 * g + 0.1073969566 * b),
    s = Math.cbrt(0.0883024619 * r + 0.2817188376 * g + 0.6299787005 * b);
  v = [
    0.2104542553 * l + 0.793617785 * m - 0.0040720468 * s,
    1.9779984951 * l - 2.428592205 * m + 0.4505937099 * s,
    0.0259040371 * l + 0.7827717662 * m - 0.808675766 * s,
  ];
  if (labCache.size < 50000) labCache.set(hex, v);
  return v;
}
function hexOf([L, a, b]: Lab): string {
  const l = (L + 0.3963377774 * a + 0.2158037573 * b) ** 3,
    m = (L - 0.1055613458 * a - 0.0638541728 * b) ** 3,
    s = (L - 0.0894841775 * a - 1.291485548 * b) ** 3;
  const ch = [
    4.0767416621 * l - 3.3077115913 * m + 0.2309699292 * s,
    -1.2684380046 * l + 2.6097574011 * m - 0.3413193965 * s,
    -0.0041960863 * l - 0.7034186147 * m + 1.707614701 * s,
  ];
  return (
    '#' +
    ch
      .map((c) =>
        Math.max(0, Math.min(255, Math.round(toGam(Math.max(0, c)) * 255)))
          .toString(16)
          .padStart(2, '0'),
      )
      .join('')
  );
}
export const mix = (a: string, b: string, t: number) => {
  const x = lab(a),
    y = lab(b);
  return hexOf([x[0] + (y[0] - x[0]) * t, x[1] + (y[1] - x[1]) * t, x[2] + (y[2] - x[2]) * t]);
};

// ---------- tones of the figures ----------
function turn(hex: string, toward: number, by: number, light: number, chroma: number, add = 0): string {
  const [L, a, b] = lab(hex);
  const c = Math.hypot(a, b);
  const h = (Math.atan2(b, a) / RAD + 360) % 360;
  let d = ((toward - h + 540) % 360) - 180;
  let soft = 1;
  if (toward > 200 && h > 115 && h < 165) {
    d = Math.abs(d);
    soft = 0.2;
    chroma *= 0.86;
  } // greens go a little toward blue, or they turn to emerald
  const n = (h + Math.sign(d) * Math.min(Math.abs(d), by * soft)) * RAD;
  const k = c * chroma + add;
  return hexOf([clamp(L * light), Math.cos(n) * k, Math.sin(n) * k]);
}
/** The shade tone of a colour: darker, its hue turned toward violet. `k` makes it stronger or weaker. */
export const shadeOf = (c: string, k = 1) =>
  mix(turn(c, 305, 13 * k, 1 - 0.12 * k, 0.96, 0.014 * k), '#5B3A8E', 0.05 * k);
/** The light tone of a colour: lighter, its hue turned toward yellow. */
export const lightOf = (c: string, k = 1) => mix(turn(c, 98, 12 * k, 1 + 0.05 * k, 1), '#FFF6C8', 0.26 * k);

// ---------- tones of the world ----------
/** shade tone: darker, and its hue turned toward violet the short way round (yellow goes through orange, green through
 *  teal, but greens turn least or they go emerald), so that it never turns grey. k = 1 is the house amount (about 18 %) */
export const shade = (c: string, k = 1) => {
  const v = lab(c),
    C = Math.hypot(v[1], v[2]);
  let h = (Math.atan2(v[2], v[1]) * 180) / Math.PI;
  if (h < 0) h += 360;
  const up = h > 112 && h < 300,
    room = up ? 300 - h : h >= 300 ? h - 300 : h + 60,
    t = Math.min(room, 15 * Math.sqrt(k) * (h > 40 && h < 112 ? 1.5 : h >= 112 && h < 200 ? 0.5 : 1));
  const q = ((up ? h + t : h - t) * Math.PI) / 180;
  const m = (0.02 + 0.1 * Math.max(0, 1 - C / 0.07)) * Math.min(k, 2),
    w = lab('#6a3f86'),
    L = v[0] * Math.max(0.3, 1 - 0.145 * k),
    cc = C * (1 - (up && h < 200 ? 0.08 : 0.03) * k);
  return hexOf([L, Math.cos(q) * cc * (1 - m) + w[1] * m, Math.sin(q) * cc * (1 - m) + w[2] * m]);
};
/** light tone: lighter and toward yellow */
export const light = (c: string, k = 1) => mix(c, '#fff0a8', 0.4 * k);
/** colour ramp: give it stops from dark to light, get a function of 0..1 */
export function ramp(...stops: string[]) {
  const N = 96,
    tab: string[] = [];
  for (let i = 0; i <= N; i++) {
    const p = (i / N) * (stops.length - 1),
      k = Math.min(stops.length - 2, Math.floor(p));
    tab.push(mix(stops[k], stops[k + 1], p - k));
  }
  return (t: number) => tab[Math.max(0, Math.min(N, Math.round(t * N)))];
}
export type Ramp = ReturnType<typeof ramp>;

export const UI = {
  cream: '#FFF4DC',
  creamDark: '#F1DFB8',
  ink: '#3B2A1A',
  green: '#6CCF5A',
  blue: '#4FB8E8',
  pink: '#F28BB1',
  orange: '#F7A34B',
  purple: '#B27BE0',
  red: '#E25B5B',
  gold: '#FFD166',
  slate: '#9AA2B5',
  night: '#1F2233',
};

/** The few SVG shapes that the sample pictures are drawn with. Numbers are rounded, to keep the files small. */
const n = (value: number) => Math.round(value * 10) / 10;

export const circle = (x: number, y: number, r: number, fill: string, more = "") =>
  `<circle cx="${n(x)}" cy="${n(y)}" r="${n(r)}" fill="${fill}"${more}/>`;

export const ellipse = (x: number, y: number, rx: number, ry: number, fill: string, more = "") =>
  `<ellipse cx="${n(x)}" cy="${n(y)}" rx="${n(rx)}" ry="${n(ry)}" fill="${fill}"${more}/>`;

export const box = (
  x: number,
  y: number,
  width: number,
  height: number,
  fill: string,
  radius = 0,
  more = "",
) =>
  `<rect x="${n(x)}" y="${n(y)}" width="${n(width)}" height="${n(height)}" rx="${n(radius)}" fill="${fill}"${more}/>`;

const rounded = (path: string) => path.replace(/\d+\.\d+/g, (value) => String(n(Number(value))));

export const shape = (path: string, fill: string, more = "") =>
  `<path d="${rounded(path)}" fill="${fill}"${more}/>`;

export const line = (path: string, colour: string, width: number, more = "") =>
  `<path d="${rounded(path)}" fill="none" stroke="${colour}" stroke-width="${n(width)}" stroke-linecap="round" stroke-linejoin="round"${more}/>`;

/** A downward gradient, to be used as `url(#id)`. */
export const fade = (id: string, from: string, to: string) =>
  `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

/** The colours of the airline's landscapes. */
const [NAVY, BLUE, SKY, SAND, CORAL, GREEN] = [
  "#0d4689",
  "#2b6cb8",
  "#9cc3ea",
  "#f4d58a",
  "#d9705c",
  "#1f7a5a",
];

const line = (colour: string, width: number, path: string): string =>
  `<path fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" d="${path}"/>`;
const shape = (colour: string, path: string): string => `<path fill="${colour}" d="${path}"/>`;
const box = (colour: string, x: number, y: number, width: number, height: number, round = 0): string =>
  `<rect fill="${colour}" x="${x}" y="${y}" width="${width}" height="${height}" rx="${round}"/>`;
const dot = (colour: string, x: number, y: number, radius: number): string =>
  `<circle fill="${colour}" cx="${x}" cy="${y}" r="${radius}"/>`;

/** What the airline and its partners sell, around the point 120, 90. */
const things = {
  book:
    shape(NAVY, "M68 60h104v66H68z") +
    shape("#fff", "M120 62c-12-9-32-9-46-6v62c14-3 34-3 46 6 12-9 32-9 46-6V56c-14-3-34-3-46 6z") +
    line(SKY, 4, "M84 72q14-2 26 3M84 86q14-2 26 3M84 100q14-2 26 3M156 72q-14-2-26 3M156 86q-14-2-26 3") +
    line(NAVY, 3, "M120 64v58"),
  case:
    line(NAVY, 7, "M102 52V38h36v14") +
    dot(NAVY, 92, 130, 6) +
    dot(NAVY, 148, 130, 6) +
    box(BLUE, 74, 50, 92, 78, 12) +
    shape(NAVY, "M92 50h9v78h-9zM139 50h9v78h-9z") +
    box(SAND, 111, 72, 18, 26, 4),
  cup:
    shape(SKY, "M74 126h84q-6 10-18 10H92q-12 0-18-10z") +
    line(BLUE, 8, "M150 82h6a11 11 0 0 1 0 22h-8") +
    shape(BLUE, "M82 72h68v22q0 28-28 28h-12q-28 0-28-28z") +
    shape(NAVY, "M82 72h68v7H82z") +
    line(SKY, 5, "M102 60q-6-8 0-16M116 60q-6-8 0-16M130 60q-6-8 0-16"),
  flower:
    line(GREEN, 6, "M120 84v50") +
    shape(GREEN, "M120 124q-4-22-28-20 4 20 28 20zM120 132q4-22 28-20-4 20-28 20z") +
    [0, 72, 144, 216, 288]
      .map((turn) => `<g transform="rotate(${turn} 120 70)">${dot(CORAL, 120, 52, 14)}</g>`)
      .join("") +
    dot(SAND, 120, 70, 11),
  lane:
    box(NAVY, 117, 100, 6, 36) +
    box(GREEN, 72, 50, 96, 54, 10) +
    line("#fff", 8, "M92 64l13 13-13 13M114 64l13 13-13 13M136 64l13 13-13 13"),
  lounge:
    line(NAVY, 4, "M164 60v70M154 131h20") +
    shape(SAND, "M150 62l7-20h14l7 20z") +
    box(BLUE, 72, 62, 64, 52, 16) +
    box(SKY, 80, 94, 48, 20, 6) +
    box(NAVY, 62, 84, 18, 38, 9) +
    box(NAVY, 128, 84, 18, 38, 9) +
    box(NAVY, 70, 110, 68, 12) +
    shape(NAVY, "M76 122h7v10h-7zM125 122h7v10h-7z"),
  parcel:
    box(BLUE, 78, 74, 84, 56, 5) +
    box(NAVY, 72, 62, 96, 20, 5) +
    box(SAND, 113, 62, 14, 68) +
    line(SAND, 6, "M120 60c-4-18-26-22-28-10-1 8 14 11 28 10 14 1 29-2 28-10-2-12-24-8-28 10z"),
  plate:
    dot("#fff", 120, 90, 42) +
    dot("#e3ecf5", 120, 90, 30) +
    shape("#d99a4e", "M101 90q12-22 33-9-2 19-19 19-12 0-14-10z") +
    dot(GREEN, 127, 103, 6) +
    dot(CORAL, 138, 95, 5) +
    line(NAVY, 4, "M60 58v14q0 7 6 7t6-7V58M66 58v64M178 122V58q-9 8-8 34h8"),
  seat:
    shape(NAVY, "M92 118h9v18h-9zM139 118h9v18h-9z") +
    box(SKY, 96, 38, 48, 24, 9) +
    box(BLUE, 88, 54, 64, 52, 12) +
    box(NAVY, 82, 98, 76, 24, 9) +
    box(NAVY, 72, 78, 14, 38, 7) +
    box(NAVY, 154, 78, 14, 38, 7),
  tag:
    `<g transform="rotate(-24 120 90)">${shape(CORAL, "M66 90l24-27h72q8 0 8 8v38q0 8-8 8H90z")}` +
    `${dot("#fff", 92, 90, 7)}${line("#fff", 6, "M120 104l26-28")}${dot("#fff", 121, 79, 6)}${dot("#fff", 145, 101, 6)}</g>`,
  ticket:
    `<g transform="rotate(-14 120 90)">${shape(SAND, "M66 60h108v19a11 11 0 0 0 0 22v19H66v-19a11 11 0 0 0 0-22z")}` +
    `${line(NAVY, 6, "M86 80h36M86 98h24")}<path stroke="#fff" stroke-width="4" stroke-dasharray="6 6" d="M142 63v56"/></g>`,
  train:
    line(NAVY, 5, "M94 122l-12 16M146 122l12 16M88 130h64") +
    box(BLUE, 82, 38, 76, 84, 18) +
    box("#fff", 92, 54, 56, 28, 6) +
    shape(CORAL, "M82 91h76v7H82z") +
    dot(SAND, 97, 109, 5) +
    dot(SAND, 143, 109, 5),
  umbrella:
    line(NAVY, 6, "M120 44v78a9 9 0 0 1-18 0") +
    shape(CORAL, "M70 92a50 46 0 0 1 100 0q-8-9-16.5 0-8-9-17 0-8-9-16.5 0-8-9-16.5 0-8-9-17 0-8-9-16.5 0z"),
  wheelchair:
    line(BLUE, 10, "M82 50h12v40h44l12 32h10") +
    line(SKY, 7, "M96 70h36") +
    line(NAVY, 7, "M138 110a26 26 0 1 1-26-26 26 26 0 0 1 26 26z") +
    dot(NAVY, 112, 110, 5),
} as const;

export type Thing = keyof typeof things;
export type Landscape = "coast" | "mountains" | "city";

export const isThing = (name: string): name is Thing => Object.hasOwn(things, name);

/** The name of a picture's file, below "/pictures/" of the airline's site. */
export const pictureFile = (name: Thing | Landscape): string => `${name}.${isThing(name) ? "svg" : "webp"}`;

/**
 * The drawing of a thing. It fits into any box, and its ground fills what is left. With a height above 160, that is below the
 * drawing.
 */
export const drawThing = (name: Thing, height = 160): string =>
  '<svg xmlns="http://www.w3.org/2000/svg"><rect width="100%" height="100%" fill="#cfe1f5"/>' +
  `<svg viewBox="40 10 160 ${height}">${dot("#eaf3fc", 120, 90, 72)}${things[name]}</svg></svg>`;

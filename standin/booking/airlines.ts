/** Whose cards people can name, wherever they name one. */
export const AIRLINES = [
  { code: "ZQ", name: "Talvora" },
  { code: "0V", name: "Velmora Air" },
  { code: "9B", name: "Corridor Rail" },
] as const;

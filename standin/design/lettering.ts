import medium from "@fontsource/montserrat/files/montserrat-latin-400-normal.woff2?inline";
import bold from "@fontsource/montserrat/files/montserrat-latin-600-normal.woff2?inline";

/** The airline's type, within a drawing or a page: neither has to fetch it, and a picture couldn't. */
export const lettering = `
@font-face { font-family: Montserrat; font-weight: 400; src: url("${medium}"); }
@font-face { font-family: Montserrat; font-weight: 600 700; src: url("${bold}"); }
`;

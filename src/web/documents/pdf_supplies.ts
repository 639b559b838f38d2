/** What documents may rely on without bringing it: tables for Asian texts, two fonts of signs, decoders for pictures. */
const files = import.meta.glob<string>(
  [
    "/node_modules/pdfjs-dist/cmaps/*.bcmap",
    "/node_modules/pdfjs-dist/standard_fonts/Foxit{Dingbats,Symbol}.pfb",
    "/node_modules/pdfjs-dist/wasm/{jbig2,openjpeg}.wasm",
  ],
  { query: "?url", import: "default", eager: true },
);

export async function readSupply(name: string): Promise<Uint8Array> {
  const [, address] = Object.entries(files).find(([path]) => path.endsWith(`/${name}`)) ?? [];
  if (!address) throw new Error(`The app doesn't bring "${name}"`);
  return new Uint8Array(await (await fetch(address)).arrayBuffer());
}

import { readAddress } from "#/core/addresses";

/** A file name that can't lead out of its folder. Names come from links, travellers and the airline's answers. */
export function safeFileName(name: string, whenEmpty = "document"): string {
  const safe = name.replace(/[^\p{L}\p{M}\p{N}._-]+/gu, "_").replace(/^\.+/, "");
  return safe || whenEmpty;
}

/** The name that a document has when people share it: "/docs/terms.final.pdf?lang=en" is "terms.pdf". */
export function documentFileName(address: string): string {
  const segment = (readAddress(address)?.pathname ?? address).split("/").at(-1) ?? "";
  const [name = ""] = decodeSegment(segment).split(".", 1);
  return `${safeFileName(name)}.pdf`;
}

/** A part of a path, in plain characters. */
export function decodeSegment(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    return segment;
  }
}

import type { PdfPageText } from "./pdf_file";

const LINE = 88;

/** Pages of believable terms, each a section of its own that begins with another paragraph. */
export function termsOf(title: string, paragraphs: readonly string[], pageCount: number): PdfPageText[] {
  return Array.from({ length: pageCount }, (_, page) => {
    const start = page % paragraphs.length;
    return [
      page ? `Section ${page + 1}` : title,
      ...[...paragraphs.slice(start), ...paragraphs.slice(0, start)].flatMap((text, place) => [
        ...wrap(`${page + 1}.${place + 1} ${text}`),
        "",
      ]),
    ];
  });
}

const wrap = (text: string): string[] => text.match(new RegExp(`.{1,${LINE}}(?:\\s|$)`, "g")) ?? [];

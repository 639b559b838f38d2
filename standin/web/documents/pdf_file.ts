import { deflateSync } from "node:zlib";
import { generate } from "lean-qr";

/** A page of text: its first line is the heading, an empty one begins a paragraph. */
export type PdfPageText = readonly string[];

const A4 = "[0 0 595 842]";

/** Writes a document of A4 pages in a font that every reader brings. Texts may hold Latin letters only. */
function writePdf(title: string, pages: readonly PdfPageText[], code = ""): Uint8Array<ArrayBuffer> {
  const pageObject = (place: number) => 5 + place * 2;
  const objects = [
    "<< /Type /Catalog /Pages 2 0 R >>",
    `<< /Type /Pages /Count ${pages.length} /Kids [${pages.map((_, place) => `${pageObject(place)} 0 R`).join(" ")}] >>`,
    "<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>",
    `<< /Title ${pdfText(title)} >>`,
    ...pages.flatMap((lines, place) => [
      `<< /Type /Page /Parent 2 0 R /MediaBox ${A4} /Resources << /Font << /F 3 0 R >> >> /Contents ${pageObject(place) + 1} 0 R >>`,
      pdfStream(
        drawLines(lines, pages.length > 1 ? `${title}, page ${place + 1} of ${pages.length}` : title) +
          (code && drawCode(code)),
      ),
    ]),
  ];
  let file = "%PDF-1.7\n";
  const places = objects.map((object, place) => {
    const start = file.length;
    file += `${place + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(start).padStart(10, "0")} 00000 n \n`;
  });
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join("")}`;
  const end = `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R /Info 4 0 R >>\nstartxref\n${file.length}\n%%EOF\n`;
  return new Uint8Array(Buffer.from(file + table + end, "latin1"));
}

/** A document as a site sends it, with a `code` for scanners below its text. */
export const sendPdf = (title: string, pages: readonly PdfPageText[], code?: string) =>
  new Response(writePdf(title, pages, code), {
    headers: {
      "Content-Type": "application/pdf",
      "Cache-Control": "no-cache",
      // Documents are also for whoever has been led here from another site.
      "Access-Control-Allow-Origin": "*",
    },
  });

function drawLines([heading = "", ...lines]: PdfPageText, footer: string): string {
  const show = (text: string) => `${pdfText(text)} Tj T*`;
  return [
    "0.05 0.27 0.54 rg 0 806 595 36 re f 0 g",
    `BT /F 20 Tf 56 752 Td ${pdfText(heading)} Tj ET`,
    `BT /F 11 Tf 17 TL 56 716 Td ${lines.map(show).join(" ")} ET`,
    `BT /F 9 Tf 56 36 Td ${pdfText(footer)} Tj ET`,
  ].join("\n");
}

/** A square code, with 4 points for each of its dots. */
function drawCode(text: string): string {
  const code = generate(text);
  const places = Array.from({ length: code.size }, (_, place) => place);
  const dots = places.flatMap((y) =>
    places.filter((x) => code.get(x, y)).map((x) => `${56 + 4 * x} ${540 - 4 * y} 4 4 re`),
  );
  return `\n${dots.join(" ")} f`;
}

const pdfText = (text: string): string => `(${text.replace(/[()\\]/g, "\\$&")})`;

function pdfStream(content: string): string {
  const bytes = deflateSync(Buffer.from(content, "latin1")).toString("latin1");
  return `<< /Length ${bytes.length} /Filter /FlateDecode >>\nstream\n${bytes}\nendstream`;
}

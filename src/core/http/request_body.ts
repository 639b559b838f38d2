import type { HttpFormField, HttpRequest } from "#/platform/airline_http";

export const FORM_FIELDS = "application/x-www-form-urlencoded";

/**
 * What a call can send: anything that JSON can hold, also with files among its fields, ready JSON text, or a form, whose
 * entries keep their order.
 */
export type RequestBody = object | string | FormData;

interface WrittenBody {
  readonly body?: HttpRequest["body"];
  readonly headers?: Readonly<Record<string, string>>;
}

export async function writeBody(
  body: RequestBody | undefined,
  contentType = "application/json; charset=utf-8",
): Promise<WrittenBody> {
  if (body === undefined) return {};
  // The mark between the entries is part of the type, so whoever sends the form names it.
  if (body instanceof FormData) return { body: await Promise.all([...body].map(writeField)) };
  const headers = { "Content-Type": contentType };
  if (typeof body === "string") return { body, headers };
  if (hasFile(body)) return { body: () => jsonPieces(body), headers };
  return { body: contentType === FORM_FIELDS ? formText(body) : JSON.stringify(body), headers };
}

const hasFile = (body: object) => Object.values(body).some((value) => value instanceof File);

/**
 * The size of the pieces in which a file is read, in bytes. They are whole groups of three, so that their base64 joined is the
 * file's.
 */
const PIECE = 3 * 2 ** 15;

/** The JSON of a body, in pieces. Files among its fields go in as base64. */
async function* jsonPieces(body: object): AsyncGenerator<string> {
  let text = "{";
  for (const [name, value] of Object.entries(body)) {
    if (value === undefined) continue;
    text += `${text === "{" ? "" : ","}${JSON.stringify(name)}:`;
    if (!(value instanceof File)) {
      text += JSON.stringify(value);
      continue;
    }
    yield `${text}"`;
    for (let start = 0; start < value.size; start += PIECE)
      yield await readAsBase64(value.slice(start, start + PIECE));
    text = '"';
  }
  yield `${text}}`;
}

function formText(fields: object): string {
  const present = Object.entries(fields).filter(([, value]) => value !== undefined && value !== null);
  return new URLSearchParams(present.map(([name, value]) => [name, String(value)])).toString();
}

async function writeField([name, value]: [string, FormDataEntryValue]): Promise<HttpFormField> {
  if (typeof value === "string") return { name, value };
  return { name, value: await readAsBase64(value), file: { name: value.name, type: value.type } };
}

function readAsBase64(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).replace(/^.*?,/, ""));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}

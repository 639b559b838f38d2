import type { HttpFormField, HttpRequest } from "#/platform/airline_http";

export const FORM_FIELDS = "application/x-www-form-urlencoded";

/** Anything that JSON can hold, also with files among its fields, ready JSON text, or a form, whose entries keep their order. */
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
  return { body: contentType === FORM_FIELDS ? formText(body) : await jsonText(body), headers };
}

/** A file goes in as base64, in which nothing has to be escaped: looking through millions of letters would hold up the page. */
async function jsonText(body: object): Promise<string> {
  if (!Object.values(body).some((value) => value instanceof File)) return JSON.stringify(body);
  const fields = Object.entries(body)
    .filter(([, value]) => value !== undefined)
    .map(async ([name, value]) => {
      const text = value instanceof File ? `"${await readAsBase64(value)}"` : JSON.stringify(value);
      return `${JSON.stringify(name)}:${text}`;
    });
  return `{${(await Promise.all(fields)).join()}}`;
}

function formText(fields: object): string {
  const present = Object.entries(fields).filter(([, value]) => value !== undefined && value !== null);
  return new URLSearchParams(present.map(([name, value]) => [name, String(value)])).toString();
}

async function writeField([name, value]: [string, FormDataEntryValue]): Promise<HttpFormField> {
  if (typeof value === "string") return { name, value };
  return { name, value: await readAsBase64(value), file: { name: value.name, type: value.type } };
}

function readAsBase64(file: File): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).replace(/^.*?,/, ""));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}

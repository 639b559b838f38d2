import { placeOf } from "./addresses";

/** A request as it arrived. Names are lower case in `headers`; a repeated name of `query` or a form holds a list. */
export interface Received {
  readonly method: string;
  readonly path: string;
  readonly query: Fields;
  readonly headers: Record<string, string>;
  /** JSON and form fields as objects, a multipart form as a list of `Part`, all else as text; null for none. */
  readonly body: unknown;
}

export type Fields = Record<string, string | string[]>;

export type Part =
  | { readonly name: string; readonly value: string }
  | { readonly name: string; readonly fileName: string; readonly type: string; readonly size: number };

/** The parts of a form by their names. Of a file, only its name is in here. */
export const textsOf = (parts: readonly Part[]): Readonly<Record<string, string>> =>
  Object.fromEntries(parts.map((part) => [part.name, "fileName" in part ? part.fileName : part.value]));

export async function readRequest(request: Request): Promise<Received> {
  const { searchParams } = new URL(request.url);
  return {
    method: request.method,
    path: placeOf(request.url),
    query: fieldsOf(searchParams),
    headers: Object.fromEntries(request.headers),
    body: await readBody(request.clone()),
  };
}

async function readBody(request: Request): Promise<unknown> {
  const type = request.headers.get("Content-Type") ?? "";
  const bytes = await request.arrayBuffer();
  if (type.startsWith("multipart/form-data")) {
    const form = await new Response(bytes, { headers: { "Content-Type": type } })
      .formData()
      .catch(() => null);
    if (form) return [...form].map(partOf);
  }
  const text = new TextDecoder().decode(bytes);
  if (!text) return null;
  if (type.startsWith("application/x-www-form-urlencoded")) return fieldsOf(new URLSearchParams(text));
  return parsedOrText(text);
}

export function parsedOrText(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

function fieldsOf(entries: URLSearchParams): Fields {
  const names = [...new Set(entries.keys())];
  return Object.fromEntries(
    names.map((name) => {
      const values = entries.getAll(name);
      return [name, values.length > 1 ? values : (values[0] ?? "")];
    }),
  );
}

function partOf([name, value]: [string, File | string]): Part {
  if (typeof value === "string") return { name, value };
  return { name, fileName: value.name, type: value.type, size: value.size };
}

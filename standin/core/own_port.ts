import type { Call } from "./call";

/** The airline's texts lead to its sites at the usual port; the app may be open at another. */
export function atOwnPort<Texts extends object>(call: Call, texts: Texts): Texts {
  const { port } = new URL(call.context.req.url);
  return JSON.parse(JSON.stringify(texts).replaceAll(".localhost:4800/", `.localhost:${port}/`));
}

import type { Call } from "./call";

/** Texts with links to the port at which the app is open. The airline's texts lead to its sites at the usual one. */
export function atOwnPort<Texts extends object>(call: Call, texts: Texts): Texts {
  const { port } = new URL(call.context.req.url);
  return JSON.parse(JSON.stringify(texts).replaceAll(".localhost:4800/", `.localhost:${port}/`));
}

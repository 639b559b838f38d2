/** A call, as far as it tells the port. */
interface Called {
  readonly context: { readonly req: { readonly url: string } };
}

/** Texts with links to the port at which the app is open. The airline's texts lead to its sites at the usual one. */
export function atOwnPort<Texts extends object>(call: Called, texts: Texts): Texts {
  const { port } = new URL(call.context.req.url);
  return JSON.parse(JSON.stringify(texts).replaceAll(".localhost:4800/", `.localhost:${port}/`));
}

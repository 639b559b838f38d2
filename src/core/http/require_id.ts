/** Keeps a call that changes something from going to a whole collection. */
export function requireId(id: string | undefined): string {
  if (!id) throw new Error("Nothing can be changed without its id");
  return id;
}

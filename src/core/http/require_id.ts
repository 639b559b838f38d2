/** The id of one thing, or a failure without any: else a call that changes something would go to a whole collection. */
export function requireId(id: string | undefined): string {
  if (!id) throw new Error("Nothing can be changed without its id");
  return id;
}

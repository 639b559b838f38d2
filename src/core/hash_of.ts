/** A short name for a long text, the same in every run. */
export function hashOf(text: string): string {
  let hash = 7;
  for (let place = 0; place < text.length; place++) hash = (Math.imul(hash, 31) + text.charCodeAt(place)) | 0;
  return String(hash);
}

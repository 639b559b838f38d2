/**
 * Code that isn't there from the start, such as that of a sheet. From the second time on it is there at once: asked again by
 * `import()`, the browser would look through all files that it is made of, and draw a picture before it answers.
 */
export function loadOnce<Code>(load: () => Promise<Code>): () => Promise<Code> {
  let code: Code | undefined;
  return async () => {
    code ??= await load();
    return code;
  };
}

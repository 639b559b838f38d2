/** Custom properties on the root element that are replaced together: none of the old ones stays behind. */
export function rootProperties(): (properties: ReadonlyMap<string, string>) => void {
  let written: readonly string[] = [];
  return (properties) => {
    const { style } = document.documentElement;
    for (const name of written) if (!properties.has(name)) style.removeProperty(name);
    for (const [name, value] of properties) style.setProperty(name, value);
    written = [...properties.keys()];
  };
}

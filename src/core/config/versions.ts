/** The numbers of a version such as "1.10.2". Throws when a part is none. */
function partsOf(version: string): number[] {
  return version.split(".").map((part) => {
    if (!/^\d+$/.test(part)) throw new Error(`"${version}" is no version`);
    return Number(part);
  });
}

/**
 * How a version stands to another one: above 0 when it is later. The longer of two that begin alike is later, so 1.2.0
 * comes after 1.2.
 */
export function compareVersions(one: string, other: string): number {
  const parts = partsOf(one);
  const otherParts = partsOf(other);
  for (const [place, part] of parts.entries()) {
    const difference = part - (otherParts[place] ?? part);
    if (difference) return difference;
  }
  return parts.length - otherParts.length;
}

import { folder, namesByExtension } from "virtual:packaged_files";
import { logDebug } from "#/core/report/app_log";

const byName = new Map<string, string>();
const byBareName = new Map<string, string>();

for (const [extension, names] of Object.entries(namesByExtension)) {
  for (const name of names.split("/")) {
    const file = `${name}.${extension}`;
    byName.set(file, folder + file);
    // The first of "add_blue.png" and "add_blue.svg" is the one that "add_blue" means.
    if (!byBareName.has(bareName(file))) byBareName.set(bareName(file), folder + file);
  }
}

/**
 * The address of a file that lies in any folder named "packaged". With `anyExtension`, what follows the first dot
 * doesn't count. A name that no file has comes back unchanged, and whatever loads it fails.
 */
export function resolveResourcePath(name: string, { anyExtension = false } = {}): string {
  const path = anyExtension ? byBareName.get(bareName(name)) : byName.get(name);
  if (!path) logDebug("ResourceKit", `Unable to find resource: ${name}`);
  return path ?? name;
}

/** Finds a picture that the remote configuration names, also by a web address. */
export function resolveImageSource(nameOrAddress: string): string {
  if (nameOrAddress.startsWith("https")) return nameOrAddress;
  return resolveResourcePath(nameOrAddress, { anyExtension: true });
}

function bareName(name: string): string {
  return name.split(".", 1)[0] ?? "";
}

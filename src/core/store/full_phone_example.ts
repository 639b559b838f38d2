const FILLER = "filler";

/** Leaves no room for a single letter among the settings. */
export function fillPhone(): void {
  let count = 0;
  for (let size = 2 ** 21; size >= 1; size /= 2)
    try {
      for (;;) localStorage.setItem(`${FILLER}${count++}`, "x".repeat(size));
    } catch {
      // The next pieces are smaller.
    }
}

export function emptyPhone(): void {
  for (const name of Object.keys(localStorage)) if (name.startsWith(FILLER)) localStorage.removeItem(name);
}

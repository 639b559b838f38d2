/** Runs each call, whatever the others do. What fails is reported. */
export function callAll<Target>(targets: Iterable<Target>, call: (target: Target) => void): void {
  for (const target of targets) {
    try {
      call(target);
    } catch (error) {
      reportError(error);
    }
  }
}

/** Chromium 99, which is the compiler's limit, has these two; the other functions of their year came later. */
interface ReadonlyArray<T> {
  findLast<S extends T>(fits: (value: T, index: number, array: readonly T[]) => value is S): S | undefined;
  findLast(fits: (value: T, index: number, array: readonly T[]) => unknown): T | undefined;
  findLastIndex(fits: (value: T, index: number, array: readonly T[]) => unknown): number;
}

interface Array<T> {
  findLast<S extends T>(fits: (value: T, index: number, array: T[]) => value is S): S | undefined;
  findLast(fits: (value: T, index: number, array: T[]) => unknown): T | undefined;
  findLastIndex(fits: (value: T, index: number, array: T[]) => unknown): number;
}

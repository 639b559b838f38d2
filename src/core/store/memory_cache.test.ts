import { expect, test } from "vitest";
import { memoryCacheGet, memoryCachePut, memoryCacheRemove } from "./memory_cache";

test("an absent value or a removal forgets one key, an empty key forgets all", () => {
  const kept = () => ["", "a", "b", "c"].filter((key) => memoryCacheGet(key) !== undefined).join("");
  for (const key of ["", "a", "b", "c"]) memoryCachePut(key, false);
  expect(kept()).toBe("abc");
  memoryCachePut("a", undefined);
  memoryCacheRemove("b");
  expect(kept()).toBe("c");
  memoryCacheRemove("");
  expect(kept()).toBe("");
});

import font from "@fontsource/montserrat/files/montserrat-latin-ext-400-normal.woff2?url";
import { expect, test } from "vitest";
import { fetchFile } from "./airline_http";

const { signal } = new AbortController();

test("a file comes byte by byte as it is, and an error page isn't taken for one", async () => {
  const address = new URL(font, location.origin).href;
  const bytes = async (file: Blob | Response) => new Uint8Array(await file.arrayBuffer());
  const file = await fetchFile(address, { "Api-Token": "1" }, signal);
  expect(file.type).toBe("font/woff2");
  expect(await bytes(file)).toEqual(await bytes(await fetch(address)));
  await expect(fetchFile(`${location.origin}/airline/gateway/nothing`, {}, signal)).rejects.toThrow("404");
});

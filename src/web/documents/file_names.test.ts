import { expect, test } from "vitest";
import { documentFileName, safeFileName } from "./file_names";

test.each([
  ["https://www.site.example/docs/terms.final.pdf?lang=en", "terms.pdf"],
  ["https://www.site.example/terms", "terms.pdf"],
  ["https://www.site.example/docs/", "document.pdf"],
  ["https://www.site.example/a%2F..%2Fb%20c.pdf", "a_.pdf"],
  ["assets/guide.pdf", "guide.pdf"],
  ["", "document.pdf"],
])("the document at %s is shared as %s", (address, name) => {
  expect(documentFileName(address)).toBe(name);
});

test("a file name of dots leads nowhere", () => {
  expect([safeFileName(".."), safeFileName("../.ssh")]).toEqual(["document", "_.ssh"]);
});

import { expect, test } from "vitest";
import { checkNomineeAttachment, checkPoolAttachment } from "./attachments";

const ENDING = "add_nominee_file_extension_tip";
const SIZE = "add_nominee_file_exceed_limit";
const POOL_ENDING = "contact_us_file_extension_tip";
const POOL_SIZE = "contact_us_file_exceed_limit";

test.each([
  ["scan.pdf", 5_000_000, undefined, undefined],
  ["scan.pdf", 5_000_001, SIZE, POOL_SIZE],
  ["DSC_0042.JPG", 10, undefined, undefined],
  ["scan.jpeg", 10, undefined, POOL_ENDING],
  ["scan.pdf.exe", 10, ENDING, POOL_ENDING],
  ["scan.exe", 6_000_000, SIZE, POOL_ENDING],
  ["scan", 10, ENDING, POOL_ENDING],
])("%s of %d bytes", (name, size, ofNominee, ofPool) => {
  const file = new File([new Uint8Array(size)], name);
  expect(checkNomineeAttachment("identityDocument", file)).toBe(ofNominee);
  expect(checkPoolAttachment(file)).toBe(ofPool);
});

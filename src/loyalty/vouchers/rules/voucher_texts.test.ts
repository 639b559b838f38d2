import { expect, test } from "vitest";
import { htmlToPlainText } from "./voucher_texts";

test.each([
  ["<p>Weekdays only.</p><p>Bring a towel.</p>", "Weekdays only.\nBring a towel."],
  ["&lt;p&gt;Tea &amp;amp; cake&lt;/p&gt;&lt;p&gt;For two&lt;/p&gt;", "Tea & cake\nFor two"],
  ["<ul><li>Tea</li>\n<li>Cake</li></ul>", "Tea\nCake"],
  ["With <b>milk</b><script>alert()</script>", "With milk"],
])("%j reads as %j", (html, words) => {
  expect(htmlToPlainText(html)).toBe(words);
});

import createPurifier from "dompurify";
import { isTextLink } from "./text_links";

const TEXT =
  "a abbr b bdi bdo blockquote br cite code dd del dfn div dl dt em h1 h2 h3 h4 h5 h6 hr i ins kbd li mark ol p pre q s samp small span strong sub sup time u ul var wbr";
const TABLES = "caption col colgroup table tbody td tfoot th thead tr";
const PICTURES = "figcaption figure img";

const purifier = createPurifier(window);

/**
 * The one sanitiser: all HTML from outside passes it before it's shown. Text, lists, tables and pictures stay,
 * of everything else only the words. Nothing in it can run, call home or take the app's own styles.
 */
export function cleanMarkup(html: string): DocumentFragment {
  if (!/[<&]/.test(html)) return onlyWords(html);
  const clean = purifier.sanitize(html, {
    ALLOWED_TAGS: `${TEXT} ${TABLES} ${PICTURES}`.split(" "),
    ALLOWED_ATTR: "href src alt width height colspan rowspan scope start dir lang".split(" "),
    ALLOW_ARIA_ATTR: false,
    ALLOW_DATA_ATTR: false,
    RETURN_DOM_FRAGMENT: true,
  });
  if (!clean) return new DocumentFragment();
  for (const link of clean.querySelectorAll("a")) {
    if (!isTextLink(link.getAttribute("href") ?? "")) link.removeAttribute("href");
  }
  for (const picture of clean.querySelectorAll("img")) {
    if (!/^https:/i.test(picture.getAttribute("src") ?? "")) picture.replaceWith(picture.alt);
  }
  return clean;
}

/**
 * Puts words without markup into the page. There is nothing to clean in them, and the first text that is cleaned takes a slow
 * phone its time.
 */
function onlyWords(text: string): DocumentFragment {
  const words = new DocumentFragment();
  words.append(text);
  return words;
}

import type { Page } from "playwright-core";

declare global {
  interface Window {
    /** Whether people have seen something of their last tap. */
    answerToTap?: Promise<boolean>;
  }
}

/** How soon people see something of a tap, in milliseconds. Whatever a button does, they do by then, if only that it loads. */
const SOON = 3000;

/**
 * The controls after which people expect nothing to come into sight: fields, also empty ones that they clear, what is chosen
 * already or has come to its end, ways to other apps and to the phone's own files.
 */
const NEEDLESS = [
  "input:not([type=checkbox], [type=radio])",
  ":is([aria-selected], [aria-pressed]):not([aria-selected=false], [aria-pressed=false])",
  "[aria-current], [role=radio][aria-checked=true], [type=radio]:checked, [aria-disabled=true], :disabled",
  "a[href]:not([href^=http]), :has(> [data-at-end=true]), [data-hidden=true][data-always=true] button",
  ":has(+ [type=file]) > button",
].join();

/** Begins to look for an answer, just before people tap what was marked. */
export const awaitAnswer = (page: Page, mark: number): Promise<unknown> =>
  page.evaluate(watchForAnswer, { mark, soon: SOON, needless: NEEDLESS }).catch(() => {});

/** Whether something has come into sight since the tap. A page that has gone was an answer, too. */
export const hasAnswered = (page: Page): Promise<boolean> =>
  page.evaluate(() => window.answerToTap ?? true).catch(() => true);

interface Watch {
  readonly mark: number;
  readonly soon: number;
  readonly needless: string;
}

function watchForAnswer({ mark, soon, needless }: Watch): void {
  const button = document.querySelector(`[data-mark="${mark}"]`);
  if (!button) return;
  const { x, y, width, height } = button.getBoundingClientRect();
  const isHit = button.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  // Whoever sends a form with mistakes again reads the same.
  const isRefused = document.querySelector(
    "[data-covered=false] :is([aria-invalid=true], [data-wrong=true])",
  );
  if (!isHit || isRefused || button.matches(needless)) {
    window.answerToTap = Promise.resolve(true);
    return;
  }
  // That a button is busy for a moment tells people nothing.
  const unseen = ["data-mark", "data-pressed", "data-busy", "aria-disabled"];
  window.answerToTap = new Promise((resolve) => {
    const observer = new MutationObserver((changes) => {
      const isSeen = changes.some(
        ({ target, attributeName }) =>
          !unseen.includes(attributeName ?? "") &&
          !(target instanceof Element ? target : target.parentElement)?.closest("[data-covered=true]"),
      );
      if (isSeen) end(true);
    });
    const end = (isAnswered: boolean) => {
      observer.disconnect();
      resolve(isAnswered);
    };
    const all = { subtree: true, childList: true, characterData: true, attributes: true };
    observer.observe(document.body, all);
    // Two answers change no element: a page that moves, and a box that is ticked.
    for (const event of ["scroll", "change"])
      addEventListener(event, () => end(true), { capture: true, once: true });
    setTimeout(end, soon, false);
  });
}

import type { BrowserContext, Page } from "playwright-core";

/** Something that people can tap now, if need be after scrolling. */
export interface Control {
  /** The number by which the control is found again until the next look. */
  readonly mark: number;
  /** The control's name, as a screen reader says it. */
  readonly name: string;
  readonly isInDialog: boolean;
  /** Whether a box is ticked, or a switch is on. */
  readonly isOn: boolean;
}

/** What people see of the app. */
export interface Sight {
  /** The name of the page that lies on top, such as "/cart_page". */
  readonly route: string;
  readonly title: string;
  readonly text: string;
  /** The texts of open dialogs and sheets, the upper one last. */
  readonly dialogs: readonly string[];
  readonly controls: readonly Control[];
}

const DIALOGS = "dialog, [role=dialog], [role=alertdialog]";
const NEWS = `${DIALOGS}, [role=alert], [role=status], [aria-live]`;
const TAPPABLE = "button, a[href], input, [role=switch], [role=tab], [role=combobox], [role=button]";

export const lookAround = (page: Page): Promise<Sight> =>
  page.evaluate(lookInPage, { dialogKinds: DIALOGS, tappable: TAPPABLE });

function lookInPage({ dialogKinds, tappable }: Readonly<Record<string, string>>): Sight {
  const all = (kinds = "") => [...document.querySelectorAll<HTMLElement>(kinds)];
  const textOf = (element: HTMLElement | null | undefined): string =>
    // biome-ignore lint/performance/useDomNodeTextContent: people read only what is drawn
    (element?.innerText ?? "").replace(/\s+/g, " ").trim();
  const nameOf = (element: HTMLElement): string => {
    const labels = element.getAttribute("aria-labelledby")?.split(" ") ?? [];
    const labelledBy = labels.map((id) => textOf(document.getElementById(id))).join(" ");
    const [label] = (element as HTMLInputElement).labels ?? [];
    return element.ariaLabel || textOf(label) || labelledBy || textOf(element);
  };
  /** The bar or the footer of a page can lie over what it scrolls. */
  const isUnderEdge = (element: HTMLElement, hit: Element): boolean => {
    const page = element.closest("main");
    let room = element.parentElement;
    while (room && room !== page && !/auto|scroll/.test(getComputedStyle(room).overflowY))
      room = room.parentElement;
    return !!room && room !== page && !room.contains(hit) && !!page?.contains(hit);
  };
  /** Whether a tap in the middle of a control reaches it, if need be after scrolling. */
  const canBeTapped = (element: HTMLElement): boolean => {
    const { x, y, width, height } = element.getBoundingClientRect();
    const isThere = width > 3 && height > 3 && element.checkVisibility({ visibilityProperty: true });
    if (!isThere || element.closest("[data-covered=true], [inert], [aria-hidden=true], :disabled"))
      return false;
    const hit = document.elementFromPoint(x + width / 2, y + height / 2);
    return !hit || element.contains(hit) || hit.contains(element) || isUnderEdge(element, hit);
  };

  // Marks of an earlier look would lead to a covered page.
  for (const marked of all("[data-mark]")) delete marked.dataset.mark;
  const main = all("main[data-covered=false]").at(-1);
  return {
    route: main?.dataset.route ?? "",
    title: textOf(main?.querySelector("h1")),
    text: textOf(main ?? document.body),
    dialogs: all(dialogKinds)
      // A dialog over which a page has opened comes back with the page below it.
      .filter((dialog) => dialog.checkVisibility({ visibilityProperty: true }))
      .map(textOf),
    controls: all(tappable)
      .filter(canBeTapped)
      .map((element, mark) => {
        element.dataset.mark = `${mark}`;
        return {
          mark,
          name: nameOf(element),
          isInDialog: !!element.closest(dialogKinds ?? ""),
          isOn: element.ariaChecked === "true" || (element as HTMLInputElement).checked === true,
        };
      }),
  };
}

/** Has each page say on its console what comes up in dialogs, toasts and notices, since some are gone at the next look. */
export const hearNews = (context: BrowserContext): Promise<unknown> =>
  context.addInitScript((kinds) => {
    const said = new Map<Element, string>();
    const listen = () => {
      for (const element of document.querySelectorAll<HTMLElement>(kinds)) {
        // biome-ignore lint/performance/useDomNodeTextContent: people read only what is drawn
        const text = element.checkVisibility() ? element.innerText.replace(/\s+/g, " ").trim() : "";
        if (text && said.get(element) !== text) console.debug(`SAID ${text}`);
        said.set(element, text);
      }
    };
    const changes = { childList: true, subtree: true, characterData: true };
    addEventListener("DOMContentLoaded", () => new MutationObserver(listen).observe(document.body, changes));
  }, NEWS);

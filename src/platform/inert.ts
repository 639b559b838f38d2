/**
 * Brings `inert` to web views that don't know it. Fingers are kept out by the style. A press of Tab finds nothing in such a
 * part, since it is hidden just then; what is drawn next has it back. Screen readers are told, and the focus is taken away.
 */
export function replaceInert(): void {
  Object.defineProperty(HTMLElement.prototype, "inert", {
    configurable: true,
    get(this: HTMLElement) {
      return this.hasAttribute("inert");
    },
    set(this: HTMLElement, inert: boolean) {
      this.toggleAttribute("inert", inert);
    },
  });

  const style = document.createElement("style");
  style.textContent = `
    [inert], [inert] * { pointer-events: none !important; user-select: none !important }
    [data-tab] [inert], [data-tab] [inert] * { visibility: hidden !important }`;
  document.head.append(style);

  const root = document.documentElement;
  addEventListener(
    "keydown",
    ({ key }) => {
      if (key !== "Tab") return;
      root.dataset.tab = "";
      requestAnimationFrame(() => delete root.dataset.tab);
    },
    { capture: true },
  );

  new MutationObserver((changes) => {
    for (const { target } of changes) {
      const element = target as HTMLElement;
      if (!element.inert) element.removeAttribute("aria-hidden");
      else {
        element.setAttribute("aria-hidden", "true");
        if (element.contains(document.activeElement)) (document.activeElement as HTMLElement).blur();
      }
    }
  }).observe(root, { subtree: true, attributeFilter: ["inert"] });
}

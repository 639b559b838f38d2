/** What keys and screen readers stop at. */
export const CONTROLS = "a[href], button, input, select, textarea, summary, [tabindex='0']";
/** A phone would open its keyboard for them. */
export const TYPED_INTO = "textarea, input:not([readonly], [type=checkbox], [type=radio], [type=range])";
/** Says that the work of a control goes on, in its place. The focus goes back from there. */
export const AT_WORK = "[role=status], [role=progressbar]";

export const isDrawn = (element: Element): boolean =>
  element.getClientRects().length > 0 && getComputedStyle(element).visibility === "visible";

export const reacts = (element: Element): boolean =>
  element.isConnected && !element.matches(":disabled") && !element.closest("[inert]") && isDrawn(element);

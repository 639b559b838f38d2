/** The elements that keys and screen readers stop at. */
export const CONTROLS = "a[href], button, input, select, textarea, summary, [tabindex='0']";
/** The elements for which a phone opens its keyboard. */
export const TYPED_INTO = "textarea, input:not([readonly], [type=checkbox], [type=radio], [type=range])";
/** The elements that say, in a control's place, that its work goes on. The focus goes back from there. */
export const AT_WORK = "[role=status], [role=progressbar]";

export const isDrawn = (element: Element): boolean =>
  element.getClientRects().length > 0 && getComputedStyle(element).visibility === "visible";

export const reacts = (element: Element): boolean =>
  element.isConnected && !element.matches(":disabled") && !element.closest("[inert]") && isDrawn(element);

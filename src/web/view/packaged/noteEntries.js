(() => {
  // What fields of a page's own making tell screen readers of themselves.
  const CHOICES =
    "[aria-checked], [aria-pressed], [role=option], [role=gridcell], [role=slider], [role=spinbutton]";
  // What stood in each field before people typed there. One that is as before has been sent, as in a chat, or emptied.
  const texts = new Map();
  const filled = new Set();
  const textOf = (field) => ("value" in field ? field.value : field.textContent);
  const isKept = ([field, before]) => {
    if (textOf(field) !== before) filled.add(field);
    // Some pages write elsewhere what people type, such as the number of a card.
    return textOf(field) !== before || !filled.has(field);
  };
  let hasChosen = false;
  let isTold = false;
  const tell = () => {
    const hasEntries = hasChosen || [...texts].some(isKept);
    if (hasEntries !== isTold) window.appWebView.callHandler("noteEntries", hasEntries);
    isTold = hasEntries;
  };
  const noteChoice = () => {
    hasChosen = true;
    tell();
  };
  // People may use a page by keys, a switch or a screen reader, too.
  let isTouched = false;
  const tellTouch = ({ isTrusted }) => {
    if (isTrusted && !isTouched) window.appWebView.callHandler("noteTouch");
    isTouched ||= isTrusted;
  };
  for (const type of ["click", "keydown"]) window.addEventListener(type, tellTouch, true);

  // People may have begun before this script was there.
  for (const field of document.querySelectorAll("input, textarea")) {
    const { type, checked, defaultChecked, value, defaultValue } = field;
    if (/^(checkbox|radio)$/.test(type)) hasChosen ||= checked !== defaultChecked;
    else if (value !== defaultValue) texts.set(field, defaultValue);
  }
  tell();

  const noteText = (event) => {
    const [field] = event.composedPath();
    if (!texts.has(field)) texts.set(field, textOf(field));
    tell();
  };
  // Whoever writes into a field by script, such as for a card number, keeps the browser from it: then only this event comes.
  window.addEventListener("beforeinput", noteText, true);
  const noteInput = (event) => (texts.has(event.composedPath()[0]) ? tell() : noteChoice());
  for (const type of ["input", "change"]) window.addEventListener(type, noteInput, true);
  const isChoice = (event) => event.composedPath().some((part) => part.matches?.(CHOICES));
  window.addEventListener("click", (event) => isChoice(event) && noteChoice(), true);
  // Nobody hears what is entered in a frame of another site.
  window.addEventListener("blur", () => document.activeElement?.matches("iframe") && noteChoice());
  // What has been sent stands on the page by then.
  new MutationObserver(tell).observe(document, { childList: true, subtree: true });
})();

(() => {
  // What fields of a page's own making tell screen readers of themselves.
  const CHOICES =
    "[aria-checked], [aria-pressed], [role=option], [role=gridcell], [role=slider], [role=spinbutton]";
  let isTold = false;
  const tell = () => {
    if (!isTold) window.appWebView.callHandler("noteEntries");
    isTold = true;
  };
  // People may use a page by keys, a switch or a screen reader, too.
  let isTouched = false;
  const tellTouch = ({ isTrusted }) => {
    if (isTrusted && !isTouched) window.appWebView.callHandler("noteTouch");
    isTouched ||= isTrusted;
  };
  for (const type of ["click", "keydown"]) window.addEventListener(type, tellTouch, true);
  const isChanged = ({ type, checked, defaultChecked, value, defaultValue }) =>
    /^(checkbox|radio)$/.test(type) ? checked !== defaultChecked : value !== defaultValue;
  // People may have begun before this script was there.
  if ([...document.querySelectorAll("input, textarea")].some(isChanged)) return tell();

  // Whoever writes into a field by script, such as for a card number, keeps the browser from it: then only the first event comes.
  for (const type of ["beforeinput", "input", "change"]) window.addEventListener(type, tell, true);
  const tellChoice = (event) => event.composedPath().some((part) => part.matches?.(CHOICES)) && tell();
  window.addEventListener("click", tellChoice, true);
  // Nobody hears what is entered in a frame of another site.
  window.addEventListener("blur", () => document.activeElement?.matches("iframe") && tell());
})();

(() => {
  const tell = () => window.appWebView.callHandler("noteEntries");
  const isChanged = ({ type, checked, defaultChecked, value, defaultValue }) =>
    /^(checkbox|radio)$/.test(type) ? checked !== defaultChecked : value !== defaultValue;
  // People may have begun before this script was there.
  if ([...document.querySelectorAll("input, textarea")].some(isChanged)) tell();
  else document.addEventListener("input", tell, { once: true, capture: true });
})();

// Tells the app which links want a window of their own, so that it opens them outside.
(() => {
  let last = "";
  const report = () => {
    const links = [...document.querySelectorAll('a[target="_blank"]')].map(({ href }) => href);
    if (String(links) === last) return;
    last = String(links);
    window.appWebView.callHandler("targetBlankLinks", links);
  };
  new MutationObserver(report).observe(document, { childList: true, subtree: true });
  report();
})();

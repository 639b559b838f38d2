// Runs first in each document of a web view, also in the frames of a page. `appMessages` leads to the phone's half.
(() => {
  // What the web view shows in the place of a page that couldn't be loaded.
  if (location.protocol === "chrome-error:") return;

  const answers = new Map();
  let lastCall = 0;
  const tell = (message) => window.appMessages.postMessage(JSON.stringify(message));

  window.appWebView = {
    callHandler: (handler, ...args) =>
      new Promise((answer) => {
        answers.set(++lastCall, answer);
        tell({ type: "call", call: lastCall, handler, args });
      }),
  };
  window.appMessages.onmessage = ({ data }) => {
    const { call, answer } = JSON.parse(data);
    answers.get(call)?.(answer);
    answers.delete(call);
  };
  // A frame inside of the page has nothing else to tell.
  if (window !== top) return;
  tell({ type: "document" });

  const isMadeHere = (link) => link.hasAttribute("download") && /^(blob|data):/.test(link.href);

  /** Only the page can read what it has made itself, and often only for this moment. */
  async function offer({ href: url, download: fileName }) {
    const file = { type: "file", url, fileName };
    try {
      const reader = new FileReader();
      reader.readAsDataURL(await (await fetch(url)).blob());
      await new Promise((read) => reader.addEventListener("loadend", read));
      file.content = reader.result.replace(/^.*,/, "");
    } catch {
      // The app says that it can't be saved.
    }
    tell(file);
  }

  document.addEventListener("click", (event) => {
    const link = event.target instanceof Element ? event.target.closest("a") : null;
    if (!link || event.defaultPrevented || !isMadeHere(link)) return;
    event.preventDefault();
    void offer(link);
  });

  // Scripts save files with links that are nowhere in the document.
  for (const way of ["click", "dispatchEvent"]) {
    const follow = HTMLAnchorElement.prototype[way];
    HTMLAnchorElement.prototype[way] = function (...event) {
      if (this.isConnected || !isMadeHere(this)) return follow.apply(this, event);
      void offer(this);
      return true;
    };
  }
})();

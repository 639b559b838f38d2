(() => {
  const names = ["trhCallback"];
  window.nativeAppCommunication ??= {};
  for (const name of names) {
    window.nativeAppCommunication[name] ??= (...args) => window.appWebView.callHandler(name, ...args);
  }
})();

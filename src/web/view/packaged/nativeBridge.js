(() => {
  const names = [
    "sendAccessToken",
    "verifyMFA",
    "logout",
    "getLoginDetailsData",
    "closeWebview",
    "targetBlankLinks",
    "openTravelPassFlow",
    "boardingPassesTabList",
    "sendPNRAndLastName",
    "preCapturePNRAndLastName",
  ];
  window.nativeAppCommunication ??= {};
  for (const name of names) {
    window.nativeAppCommunication[name] ??= (...args) => window.appWebView.callHandler(name, ...args);
  }
})();

(() => {
  const names = [
    "getLoginDetailsData",
    "closeWebview",
    "targetBlankLinks",
    "openTravelPassFlow",
    "sendRefxHeaderData",
    "sendRefxTripData",
    "boardingPassesTabList",
    "sendPNRAndLastName",
    "preCapturePNRAndLastName",
  ];
  window.nativeAppCommunication ??= {};
  for (const name of names) {
    window.nativeAppCommunication[name] ??= (...args) => window.appWebView.callHandler(name, ...args);
  }
})();

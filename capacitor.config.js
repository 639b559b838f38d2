import { isAtDesk, isProduction } from "./scripts/android_settings.mjs";
import { readPort } from "./scripts/build_settings.mjs";

/** Of the Android package. What Android itself has to know stands in android/. */
export default {
  appId: "app.talvora",
  appName: "Talvora",
  webDir: "dist",
  // It would write down the data of every call, tokens included.
  loggingBehavior: "none",
  server: {
    errorPath: "no_start.html",
    ...(isAtDesk && { url: `http://app.talvora.localhost:${readPort()}` }),
  },
  android: {
    minWebViewVersion: 99,
    // Huawei's own has other numbers: this one is Chromium 99.
    minHuaweiWebViewVersion: 14,
    webContentsDebuggingEnabled: !isProduction,
  },
  plugins: {
    // Their signs are dark, on a ground as white as the page. It lies between the bars: newer web views would let it go below them only
    // if it asked for that by "viewport-fit".
    SystemBars: { style: "LIGHT" },
  },
};

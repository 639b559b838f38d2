import type { Plugin } from "vite";

/** Beside the phone's plugins, nothing may run that hasn't come with the app. */
const POLICY = {
  "default-src": "'self'",
  "script-src": "'self' 'wasm-unsafe-eval'",
  "style-src": "'self' 'unsafe-inline'",
  "img-src": "'self' https: data: blob:",
  "media-src": "'self' https: blob:",
  "font-src": "'self' data:",
  "connect-src": "'self' blob: data:",
  "object-src": "'none'",
  "base-uri": "'none'",
};

/** There, web views are frames, and the airline's sites lie beside the app. */
const AT_DESK = {
  "connect-src": `${POLICY["connect-src"]} http://*.localhost:*`,
  "frame-src": "'self' http://*.localhost:*",
};

/** Writes into the built page what it may load and run. In development, the server puts scripts of its own into it. */
export const contentPolicy = (isAtDesk: boolean): Plugin => ({
  name: "content-policy",
  apply: "build",
  transformIndexHtml: () => {
    const rules = Object.entries({ ...POLICY, ...(isAtDesk && AT_DESK) });
    const content = rules.map((rule) => rule.join(" ")).join("; ");
    return [
      { tag: "meta", attrs: { "http-equiv": "Content-Security-Policy", content }, injectTo: "head-prepend" },
    ];
  },
});

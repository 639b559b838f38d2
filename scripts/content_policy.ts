import type { Plugin } from "vite";

/** The rules of what may run: beside the phone's plugins, only what has come with the app. */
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

/**
 * The airline's sites at a desk, which lie beside the app. In a browser, the app itself asks them, and web views are frames.
 */
const AT_DESK = "http://*.localhost:*";

/**
 * Writes into the built page what it may load and run: beside its own files, only what the sites answer that the build was
 * given. In development, the server puts scripts of its own into the page.
 */
export const contentPolicy = (airlineOrigins: readonly string[], isAtDesk: boolean): Plugin => ({
  name: "content-policy",
  apply: "build",
  transformIndexHtml: () => {
    const sites = [...airlineOrigins, ...(isAtDesk ? [AT_DESK] : [])].join(" ");
    const rules = {
      ...POLICY,
      "connect-src": `${POLICY["connect-src"]} ${sites}`,
      "frame-src": `'self' ${sites}`,
    };
    const content = Object.entries(rules)
      .map((rule) => rule.join(" ").trim())
      .join("; ");
    return [
      { tag: "meta", attrs: { "http-equiv": "Content-Security-Policy", content }, injectTo: "head-prepend" },
    ];
  },
});

import type { Plugin } from "vite";

/** Lets a browser ask for each script once, and not for each test file anew: nothing changes while tests run. */
export const keptScripts = (): Plugin => ({
  name: "kept-scripts",
  // This has to come before the plugins that forbid it.
  enforce: "pre",
  configureServer({ middlewares }) {
    if (!process.env.VITEST) return;
    middlewares.use(({ headers }, response, next) => {
      if (headers["sec-fetch-dest"] === "script" || headers["sec-fetch-dest"] === "worker") {
        const setHeader = response.setHeader.bind(response);
        response.setHeader = (name, value) =>
          setHeader(name, name === "Cache-Control" ? "max-age=3600" : value);
      }
      next();
    });
  },
});

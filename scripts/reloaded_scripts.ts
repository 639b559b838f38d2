import type { Plugin } from "vite";

/**
 * In development, changed views and styles take their places in the open page. Whatever else changes starts the app
 * anew: a page finds its controller by its class, which would be another one, and stores would be there twice.
 */
export const reloadedScripts = (): Plugin => ({
  name: "reloaded-scripts",
  apply: "serve",
  hotUpdate({ file, modules }) {
    if (this.environment.name !== "client" || !modules.length || !file.endsWith(".ts")) return;
    this.environment.hot.send({ type: "full-reload" });
    return [];
  },
});

import type { Plugin } from "vite";

/**
 * In development, changed views and styles take their places in the open page. Whatever else changes starts the app
 * anew: a page finds its controller by its class, which would be another one, and stores would be there twice. So does
 * a change of the stand-in airline, whose texts and menus the app asks for as it starts.
 */
export const reloadedScripts = (): Plugin => ({
  name: "reloaded-scripts",
  apply: "serve",
  hotUpdate({ file, modules, server }) {
    const { name } = this.environment;
    // Only the server knows the stand-in's files, and new ones belong to no module yet.
    const ofAirline = file.startsWith(`${server.config.root}/standin/`) && !file.endsWith(".md");
    if (name === "ssr" && ofAirline) server.environments.client.hot.send({ type: "full-reload" });
    if (name !== "client" || !modules.length || !file.endsWith(".ts")) return;
    this.environment.hot.send({ type: "full-reload" });
    return [];
  },
});

import type { IncomingMessage, ServerResponse } from "node:http";
import { getRequestListener, type HttpBindings } from "@hono/node-server";
import { type Connect, createServer, type Plugin, type PreviewServer, type ViteDevServer } from "vite";
import { browserCookie, browserIdIn, newBrowserId } from "./core/browser_cookie.ts";
import { APP_HOST } from "./hosts.ts";

type Standin = typeof import("./server");

/**
 * Puts the stand-in airline beside the app: in development, in tests and in front of the built app.
 * On the app's own host it answers below "/airline/"; every other host is a hosted page and its own.
 */
export function standinAirline(): Plugin {
  return {
    name: "standin-airline",
    configureServer(server) {
      openAtAppHost(server);
      server.httpServer?.once("listening", () => loadEarly(server));
      server.middlewares.use(airlineRequests(server));
    },
    async configurePreviewServer(server) {
      openAtAppHost(server);
      // The preview serves files only; the stand-in's modules need a server that can load them.
      const loader = await createServer({
        configFile: false,
        logLevel: "warn",
        appType: "custom",
        optimizeDeps: { noDiscovery: true },
        server: { middlewareMode: true, hmr: false, ws: false },
      });
      server.httpServer.once("close", () => void loader.close());
      loadEarly(loader);
      server.middlewares.use(airlineRequests(loader));
    },
  };
}

/** Loads the stand-in. Changed files are loaded anew. */
const loadStandin = async (loader: ViteDevServer) =>
  (await loader.ssrLoadModule("/standin/server.ts")) as Standin;

/** Loads the stand-in early, so that nobody's first call waits for it, or finds out that it can't answer. */
function loadEarly(loader: ViteDevServer): void {
  const loaded = loadStandin(loader).catch((error: Error) =>
    loader.config.logger.error(`The stand-in airline can't be loaded. ${error.stack}`),
  );
  // A loader that is closed half-way, such as by a short run of tests, would report that as a fault of the stand-in's files.
  const close = loader.close.bind(loader);
  loader.close = () => loaded.then(close);
}

function airlineRequests(loader: ViteDevServer): Connect.NextHandleFunction {
  const answer = getRequestListener(async (request, bindings) =>
    (await loadStandin(loader)).answer(request, bindings as HttpBindings),
  );
  return (request: IncomingMessage, response: ServerResponse, next) => {
    const toApp = request.headers.host?.split(":")[0] === APP_HOST;
    if (!toApp || request.url?.startsWith("/airline/")) return void answer(request, response);
    // The cookie comes with the page, so that the first calls, sent together, already come from one known browser.
    const opensPage = request.headers["sec-fetch-dest"] === "document";
    if (opensPage && !browserIdIn(request.headers.cookie))
      response.appendHeader("Set-Cookie", browserCookie(newBrowserId()));
    next();
  };
}

/** Vite announces "localhost"; hosted pages share cookies with the app only under the airline's names. */
function openAtAppHost(server: ViteDevServer | PreviewServer): void {
  let urls: ViteDevServer["resolvedUrls"] = null;
  Object.defineProperty(server, "resolvedUrls", {
    get: () => urls,
    set: (resolved: ViteDevServer["resolvedUrls"]) => {
      const port = resolved?.local[0] && new URL(resolved.local[0]).port;
      urls = port ? { local: [`http://${APP_HOST}:${port}/`], network: [] } : resolved;
    },
  });
}

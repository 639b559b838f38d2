import { type PluginListenerHandle, WebPlugin } from "@capacitor/core";
import { port } from "./port";

export type WebViewFeature = "SERVICE_WORKER_BASIC_USAGE" | "SERVICE_WORKER_SHOULD_INTERCEPT_REQUEST";

/**
 * What the phone's web views let the app see of service workers. Android has one client for the whole process, and the one
 * that is there already serves the app's own files: the phone's half has to hand each request on to that local server after
 * it has told of it. The switch for debuggers covers the app's own view, too.
 */
interface WebViewServiceWorkers {
  setWebContentsDebugging(options: { enabled: boolean }): Promise<void>;
  isFeatureSupported(options: { feature: WebViewFeature }): Promise<{ supported: boolean }>;
  /** Puts the client in place. A second call changes nothing. */
  setClient(): Promise<void>;
  addListener(
    event: "request",
    listener: (request: ServiceWorkerRequest) => void,
  ): Promise<PluginListenerHandle>;
}

export interface ServiceWorkerRequest {
  readonly method: string;
  readonly url: string;
}

class BrowserServiceWorkers extends WebPlugin implements WebViewServiceWorkers {
  async setWebContentsDebugging(): Promise<void> {}
  isFeatureSupported = async () => ({ supported: false });
  async setClient(): Promise<void> {}
}

export const serviceWorkers = port<WebViewServiceWorkers>(
  "WebViewServiceWorkers",
  () => new BrowserServiceWorkers(),
);

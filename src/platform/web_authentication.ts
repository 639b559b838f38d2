import { port } from "./port";

interface WebAuthentication {
  /** Opens a page in a tab, and ends with the address that it has led to, once that begins with the scheme. */
  authenticate(options: { url: string; callbackUrlScheme: string }): Promise<{ url?: string }>;
}

/** The code by which the phone says that people have closed the tab. */
const CANCELED = "CANCELED";

/** How often to look whether a window is still there, in milliseconds. Nothing tells of its end. */
const GLANCE = 250;

/**
 * The browser's half. No browser leads from a page to an app. In place of that, the last page posts where it would have led.
 */
const webAuthentication = port<WebAuthentication>("WebAuthentication", () => {
  let inUse: Window | undefined;
  return {
    async authenticate({ url, callbackUrlScheme }) {
      const tab = window.open(url, "web_authentication", "popup,width=420,height=720");
      if (!tab) throw new Error("The browser has blocked the window");
      inUse = tab;
      const answer = await callbackFrom(tab, new URL(url).origin, `${callbackUrlScheme}:`);
      // Whoever asks again at once gets the same window: without another tap, the browser would open none.
      inUse = undefined;
      setTimeout(() => {
        if (inUse !== tab) tab.close();
      });
      return { url: answer };
    },
  };
});

function callbackFrom(tab: Window, origin: string, scheme: string): Promise<string> {
  return new Promise((resolve, reject) => {
    const end = () => {
      window.removeEventListener("message", hear);
      clearInterval(glances);
    };
    const hear = ({ source, origin: sender, data }: MessageEvent) => {
      if (source !== tab || sender !== origin) return;
      const { callback } = Object(data);
      if (typeof callback !== "string" || !callback.startsWith(scheme)) return;
      end();
      resolve(callback);
    };
    const glances = setInterval(() => {
      if (!tab.closed) return;
      end();
      reject(Object.assign(new Error("The window was closed"), { code: CANCELED }));
    }, GLANCE);
    window.addEventListener("message", hear);
  });
}

/**
 * Opens a page in a tab of the phone's browser and answers with the address of this scheme that it leads back to; with an empty
 * text when there was none. Rejects when people close the tab, or the phone has no browser.
 */
export async function authenticateInCustomTab(url: string, callbackUrlScheme: string): Promise<string> {
  return (await webAuthentication.authenticate({ url, callbackUrlScheme })).url ?? "";
}

/** Whether a sign-in in a tab was rejected because people have closed the tab. */
export const isTabClosed = (error: unknown): boolean => Object(error).code === CANCELED;

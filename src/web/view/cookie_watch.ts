import { logDebug } from "#/core/report/app_log";
import { readCookie } from "#/platform/web_view_cookies";

/** What a site has left in a cookie: JSON, or else its text. A map that holds the cookie's own name means what lies there. */
export async function readWatchedCookie(address: string, name: string): Promise<unknown> {
  const text = await readCookie(address, name);
  if (text === undefined) return undefined;
  let value: unknown = text;
  try {
    value = JSON.parse(decoded(text)) ?? text;
  } catch (error) {
    logDebug("WebView cookie watcher", error);
  }
  return (value as Record<string, unknown>)[name] ?? value;
}

/** A cookie's text without escapes: JSON holds characters that some sites escape. */
function decoded(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

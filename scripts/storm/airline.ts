import { request } from "node:http";
import { parsedOrText } from "#standin/core/received";
import { AIRLINE_DOMAIN } from "#standin/hosts";

export interface AirlineCall {
  readonly method?: string;
  /** The first part of the site's host, such as "pay". */
  readonly site?: string;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: unknown;
}

/** Calls the stand-in airline of one browser. Only browsers find its hosts by their names, and `fetch` sends no other "Host". */
export function callAirline(
  port: string,
  browserId: string,
  path: string,
  { method = "GET", site = "app", headers, body }: AirlineCall,
): Promise<unknown> {
  const content = body === undefined ? "" : JSON.stringify(body);
  const own = {
    host: `${site}.${AIRLINE_DOMAIN}:${port}`,
    cookie: `airline=${browserId}`,
    "content-length": Buffer.byteLength(content),
  };
  return new Promise((resolve, reject) => {
    const options = { host: "127.0.0.1", port, path, method, headers: { ...headers, ...own } };
    const call = request(options, async (answer) => {
      let text = "";
      for await (const part of answer.setEncoding("utf8")) text += part;
      if (answer.statusCode && answer.statusCode < 400) resolve(parsedOrText(text));
      else reject(new Error(`${method} ${path} answered ${answer.statusCode}: ${text.slice(0, 200)}`));
    });
    call.on("error", reject);
    call.end(content);
  });
}

import { request } from "node:http";
import { AIRLINE_DOMAIN } from "#standin/hosts";

interface AirlineCall {
  readonly port: string;
  /** The first part of its host, such as "pay". */
  readonly site: string;
  readonly path: string;
  readonly method: string;
  readonly body: unknown;
  readonly browserId: string;
}

/** Calls the stand-in airline of one browser. Only browsers find its hosts by their names, and `fetch` sends no other "Host". */
export function callAirline({ port, site, path, method, body, browserId }: AirlineCall): Promise<unknown> {
  const headers = { host: `${site}.${AIRLINE_DOMAIN}:${port}`, cookie: `airline=${browserId}` };
  return new Promise((resolve, reject) => {
    const call = request({ host: "127.0.0.1", port, path, method, headers }, async (answer) => {
      let text = "";
      for await (const part of answer.setEncoding("utf8")) text += part;
      if (answer.statusCode && answer.statusCode < 400) resolve(text && JSON.parse(text));
      else reject(new Error(`${method} ${path} answered ${answer.statusCode}: ${text.slice(0, 200)}`));
    });
    call.on("error", reject);
    call.end(body === undefined ? undefined : JSON.stringify(body));
  });
}

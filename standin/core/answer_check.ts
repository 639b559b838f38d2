import type { MiddlewareHandler } from "hono";

/** The app takes some successful answers for failures. That is found here, where the mistake was made. */
export const checkAnswers: MiddlewareHandler = async (context, next) => {
  await next();
  const { res } = context;
  if (!res.ok || !res.headers.get("Content-Type")?.includes("json")) return;
  const mistake = mistakeIn(await res.clone().text());
  if (mistake) throw new Error(`The successful answer ${mistake}`);
};

function mistakeIn(text: string): string | undefined {
  let body: unknown;
  try {
    body = JSON.parse(text);
  } catch {
    return "isn't JSON";
  }
  if (typeof body !== "object" || body === null) return `is ${text}, neither an object nor a list`;
  if ("error" in body && body.error !== "" && body.error !== null) return 'holds an "error"';
  if ("statusCode" in body) return 'holds a "statusCode"';
  return undefined;
}

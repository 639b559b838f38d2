import type { Context } from "hono";
import { expect, test } from "vitest";
import { checkAnswers } from "./answer_check";

const leave = (answer: Response) => checkAnswers({ res: answer } as Context, async () => {});

test.each([
  [{ error: "E7" }, 'holds an "error"'],
  [{ statusCode: 200 }, 'holds a "statusCode"'],
  ["text", "neither an object nor a list"],
])("a successful %j doesn't leave, and the mistake is named", async (body, mistake) => {
  await expect(leave(Response.json(body))).rejects.toThrow(mistake);
});

test("what the app takes for a success leaves, and so do failures of any shape", async () => {
  for (const body of [{ error: "", points: 5 }, [{ statusCode: 5 }]]) await leave(Response.json(body));
  await leave(Response.json({ error: "E7", statusCode: 409 }, { status: 409 }));
  await leave(new Response("<html>", { headers: { "Content-Type": "text/html" } }));
});

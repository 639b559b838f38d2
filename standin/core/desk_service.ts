import type { Context } from "hono";
import * as v from "valibot";
import { DESK } from "./addresses";
import { arrange, arrangedAnswerSchema, arrangedAnswers, release, releaseAll } from "./arranged_answers";
import type { AirlineEnv } from "./call";
import { resetSwitches, setSwitches, switchesOf } from "./desk";
import { fail } from "./failure";
import { issueMemberTokens } from "./member_tokens";
import { parsedOrText } from "./received";
import { requestLog } from "./request_log";
import { Service } from "./service";

const switchesSchema = v.record(v.string(), v.unknown());
const tokenWishSchema = v.strictObject({
  member: v.optional(v.string(), "gold"),
  seconds: v.optional(v.number()),
});

/** The body as JSON, whatever type it says it has: `curl` calls all of them forms. */
async function wish<T>({ req }: Context, schema: v.GenericSchema<unknown, T>): Promise<T> {
  const result = v.safeParse(schema, parsedOrText((await req.text()) || "{}"));
  return result.success ? result.output : fail(400, "400", v.summarize(result.issues));
}

export const service = new Service();

service.delete(DESK, ({ env, json }) => {
  releaseAll(env.browser);
  env.browser.forgetAll();
  return json({});
});

service.get(`${DESK}/switches`, ({ env, json }) => json(switchesOf(env.browser)));
service.patch(`${DESK}/switches`, async (context) => {
  setSwitches(context.env.browser, await wish(context, switchesSchema));
  return context.json(switchesOf(context.env.browser));
});
service.delete(`${DESK}/switches`, ({ env, json }) => {
  resetSwitches(env.browser);
  return json(switchesOf(env.browser));
});

const answers = (context: Context<AirlineEnv>) => context.json(context.env.browser.memory(arrangedAnswers));

service.get(`${DESK}/answers`, answers);
service.post(`${DESK}/answers`, async (context) => {
  arrange(context.env.browser, await wish(context, arrangedAnswerSchema));
  return answers(context);
});
service.delete(`${DESK}/answers`, (context) => {
  context.env.browser.forget(arrangedAnswers);
  return answers(context);
});

service.post(`${DESK}/releases`, async (context) => {
  release(context.env.browser, await wish(context, v.string()));
  return context.json({});
});

service.get(`${DESK}/log`, ({ env, json }) => json(env.browser.memory(requestLog)));
service.delete(`${DESK}/log`, ({ env, json }) => {
  env.browser.forget(requestLog);
  return json([]);
});

service.post(`${DESK}/member-tokens`, async (context) => {
  const { member, seconds } = await wish(context, tokenWishSchema);
  return context.json(issueMemberTokens(context.env.browser, { member, policyCode: "desk" }, seconds));
});

import type { Context } from "hono";
import { DESK } from "./addresses";
import { type ArrangedAnswer, arrange, arrangedAnswers } from "./arranged_answers";
import type { AirlineEnv } from "./call";
import { setSwitches, switchGroups } from "./desk";
import { deskPage, FORMS } from "./desk_page";
import { parsedOrText } from "./received";
import { requestLog } from "./request_log";
import { Service } from "./service";

type Form = Record<string, string>;

export const service = new Service();

service.get(DESK, (context) => context.html(deskPage(context.env.browser, context.req.query("path"))));

function onForm(address: string, act: (context: Context<AirlineEnv>, form: Form) => void, place = ""): void {
  service.post(address, (context) => {
    act(context, (context.env.received.body ?? {}) as Form);
    return context.redirect(DESK + place, 303);
  });
}

onForm(FORMS.forgetAll, ({ env }) => env.browser.forgetAll());
onForm(FORMS.forgetCalls, ({ env }) => env.browser.forget(requestLog), "#calls");
onForm(FORMS.forgetAnswers, ({ env }) => env.browser.forget(arrangedAnswers), "#answers");
onForm(FORMS.answer, ({ env }, form) => arrange(env.browser, answerOf(form)), "#answers");
onForm(FORMS.switches, ({ env }, form) => {
  const { switches = {} } = switchGroups.find(({ title }) => title === form.group) ?? {};
  const values = Object.entries(switches).map(([name, { initial }]) => {
    // A form leaves out what isn't ticked.
    if (typeof initial === "boolean") return [name, name in form];
    return [name, typeof initial === "number" ? Number(form[name]) : form[name]];
  });
  setSwitches(env.browser, Object.fromEntries(values));
});

function answerOf({ path = "", kind, status, body = "", delay, once }: Form): ArrangedAnswer {
  const when = { path, delay: Number(delay), once: once !== undefined };
  if (kind === "silent" || kind === "broken" || kind === "lost") return { ...when, noAnswer: kind };
  if (kind === "status") return { ...when, status: Number(status) };
  if (kind !== "body") return when;
  const parsed = parsedOrText(body);
  const isJson = typeof parsed === "object" && parsed !== null;
  return { ...when, status: Number(status), body: isJson ? (parsed as Record<string, unknown>) : body };
}

import { html } from "hono/html";
import { DESK } from "./addresses";
import { type ArrangedAnswer, arrangedAnswers } from "./arranged_answers";
import type { Browser } from "./browsers";
import { switchGroups } from "./desk";
import { deskStyle } from "./desk_style";
import { type LoggedCall, requestLog } from "./request_log";
import type { Switch, SwitchGroup, SwitchValue } from "./switches";

/** The forms of the page and where they lead. */
export const FORMS = {
  switches: `${DESK}/page/switches`,
  answer: `${DESK}/page/answer`,
  forgetAnswers: `${DESK}/page/forget-answers`,
  forgetCalls: `${DESK}/page/forget-calls`,
  forgetAll: `${DESK}/page/forget-all`,
};

/** The desk for people. `path` is filled in for a new answer. */
export function deskPage(browser: Browser, path = "") {
  const answers = browser.memory(arrangedAnswers);
  const calls = browser.memory(requestLog);
  return html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>The airline's desk</title>
        <style>${deskStyle}</style>
      </head>
      <body>
        <header>
          <h1>The airline's desk</h1>
          <p>Everything here holds for this browser only.</p>
          <p><a href="${DESK}/events">What the app has tracked</a></p>
          <p><a href="${DESK}/letters">What people have written to the airline</a></p>
          ${button(FORMS.forgetAll, "Start a fresh airline")}
        </header>
        <main>
          ${switchGroups.map((group) => switchesForm(group, browser))}
          <section id="answers">
            <h2>Arranged answers</h2>
            ${answers.length > 0 && html`<ul>${answers.map(answerLine)}</ul>`}
            ${answers.length > 0 && button(FORMS.forgetAnswers, "Answer normally again")}
            ${answerForm(path, calls)}
          </section>
          <section id="calls">
            <h2>Calls</h2>
            <nav><a href="${DESK}#calls">Show new ones</a> ${button(FORMS.forgetCalls, "Empty the list")}</nav>
            ${calls.length > 0 ? calls.map(callLine) : html`<p>None has arrived.</p>`}
          </section>
        </main>
      </body>
    </html>`;
}

const button = (action: string, label: string) =>
  html`<form method="post" action="${action}"><button>${label}</button></form>`;

function switchesForm(group: SwitchGroup, browser: Browser) {
  const values = browser.memory(group) as Record<string, SwitchValue>;
  return html`<section>
    <h2>${group.title}</h2>
    <form method="post" action="${FORMS.switches}" onchange="this.requestSubmit()">
      <input type="hidden" name="group" value="${group.title}" />
      ${Object.entries(group.switches).map(
        ([name, { label, choices }]) =>
          html`<label><span>${label}</span> ${switchField(name, values[name] ?? "", choices)}</label>`,
      )}
    </form>
  </section>`;
}

function switchField(name: string, value: SwitchValue, choices: Switch["choices"]) {
  if (choices)
    return html`<select name="${name}">
      ${choices.map((choice) => html`<option ${choice === value && "selected"}>${choice}</option>`)}
    </select>`;
  if (typeof value === "boolean")
    return html`<input type="checkbox" role="switch" name="${name}" ${value && "checked"} />`;
  const type = typeof value === "number" ? "number" : "text";
  return html`<input type="${type}" name="${name}" value="${value}" required />`;
}

const answerLine = ({ path, method, once, ...answer }: ArrangedAnswer) =>
  html`<li><b>${method} ${path}</b> ${once ? "once" : "always"}: <code>${JSON.stringify(answer)}</code></li>`;

const answerForm = (path: string, calls: readonly LoggedCall[]) =>
  html`<form method="post" action="${FORMS.answer}">
    <label><span>Path</span> <input name="path" value="${path}" list="paths" placeholder="/api/*" required /></label>
    <datalist id="paths">
      ${[...new Set(calls.map((call) => call.path))].map((called) => html`<option>${called}</option>`)}
    </datalist>
    <label>
      <span>Answers with</span>
      <select name="kind">
        <option value="status">this status</option>
        <option value="body">this status and body</option>
        <option value="true">what is true, but late</option>
        <option value="silent">nothing, until the app gives up</option>
        <option value="broken">a broken connection</option>
        <option value="lost">done, and the answer lost</option>
      </select>
    </label>
    <label><span>Status</span> <input type="number" name="status" value="500" min="200" max="599" required /></label>
    <label><span>Body</span> <textarea name="body" rows="2"></textarea></label>
    <label><span>After, in milliseconds</span> <input type="number" name="delay" value="0" min="0" required /></label>
    <label><span>Only once</span> <input type="checkbox" role="switch" name="once" checked /></label>
    <button>Arrange</button>
  </form>`;

const callLine = ({ at, method, path, query, headers, body, status }: LoggedCall) =>
  html`<details>
    <summary><b class="${status && status < 400 ? "" : "failed"}">${status ?? "–"}</b> ${method} ${path}</summary>
    <p>${at} <a href="${DESK}?path=${encodeURIComponent(path)}#answers">Answer differently</a></p>
    <p>${headers.join(", ")}</p>
    <pre>${JSON.stringify({ query, body }, null, 2)}</pre>
  </details>`;

import { html } from "hono/html";
import { Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { HELP_HOST } from "../hosts";
import { hostedPage } from "./hosted_page";

export const service = new Service();

service
  .host(HELP_HOST)
  .get("/faq/s/", (call) =>
    hostedPage(
      call,
      ["Questions and answers", "Questions et réponses"],
      html`<p>${inLanguageOf(call)([
        "When do I get my tickets? Within minutes, by e-mail.",
        "Quand vais-je recevoir mes billets ? En quelques minutes, par e-mail.",
      ])}</p>`,
    ),
  );

import { html } from "hono/html";
import { Service } from "../core/service";
import { HELP_HOST } from "../hosts";
import { hostedPage } from "./hosted_page";

export const service = new Service();

service
  .host(HELP_HOST)
  .get("/faq/s/", (call) =>
    hostedPage(
      call,
      "Questions and answers",
      html`<p>When do I get my tickets? Within minutes, by e-mail.</p>`,
    ),
  );

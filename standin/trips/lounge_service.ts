import { html } from "hono/html";
import { Service } from "../core/service";
import { WEB_HOST } from "../hosts";
import { hostedPage } from "../web/hosted_page";

export const service = new Service();

service
  .host(WEB_HOST)
  .get("/lounges/kelvara", (call) =>
    hostedPage(
      call,
      "The lounge in Kelvara",
      html`<p>Open from two hours before the first flight until the last one has left. It lies behind gate 12.</p>`,
    ),
  );

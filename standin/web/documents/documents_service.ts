import { basename } from "node:path";
import { setTimeout } from "node:timers/promises";
import type { Call } from "../../core/call";
import { Service } from "../../core/service";
import { PARTNER_HOST, WEB_HOST } from "../../hosts";
import { sendPdf } from "./pdf_file";
import { termsOf } from "./terms";

/**
 * Documents of the airline's web site. Below "/documents/" lie those of README.md; below "/content/dam/" and
 * "/insurance/" every name that ends in ".pdf" has one.
 */
export const service = new Service();

for (const site of [service.site, service.host(WEB_HOST)]) {
  site.get("/documents/:name", special);
  for (const folder of ["/insurance", "/content/dam"]) site.get(`${folder}/:name{.+\\.pdf}`, named);
}

service.host(PARTNER_HOST).get("/:name{.+\\.pdf}", named);

async function special(call: Call): Promise<Response> {
  switch (basename(call.received.path)) {
    case "one-page.pdf":
      return sendDocument("Rules for your baggage", 1);
    case "hundred-pages.pdf":
      return sendDocument("Conditions of carriage", 100);
    case "slow.pdf":
      await setTimeout(4000);
      return sendDocument("Slow but steady", 3);
    case "members.pdf":
      if (call.header("Authorization")) return sendDocument("For members only", 2);
      return sendPage(401, "Please sign in");
    // Some sites say that all is well when it isn't.
    case "moved.pdf":
      return sendPage(200, "This document has moved");
    default:
      return sendPage(404, "We can't find this document");
  }
}

function named(call: Call): Response {
  return sendDocument(basename(call.received.path, ".pdf").replace(/[-_]+/g, " "), 3);
}

const sendDocument = (title: string, pageCount: number) => sendPdf(title, termsOf(title, pageCount));

const sendPage = (status: number, message: string) =>
  new Response(`<!doctype html><title>Talvora</title><h1>${message}</h1>`, {
    status,
    headers: { "Content-Type": "text/html" },
  });

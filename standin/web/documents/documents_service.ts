import { basename } from "node:path";
import { setTimeout } from "node:timers/promises";
import type { Call } from "../../core/call";
import { Service } from "../../core/service";
import { inLanguageOf } from "../../home/local_content";
import { PARTNER_HOST, WEB_HOST } from "../../hosts";
import { sendPdf } from "./pdf_file";
import { carriage, subjects } from "./subjects";
import { termsOf } from "./terms";

/**
 * Documents of the airline's web site. Below "/documents/" lie those of README.md; below "/content/dam/" and
 * "/insurance/" every name that ends in ".pdf" has one, about what it says.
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
      return sendDocument(call, "Rules for your baggage", 1);
    case "hundred-pages.pdf":
      return sendDocument(call, "Conditions of carriage", 100);
    case "slow.pdf":
      await setTimeout(4000);
      return sendDocument(call, "Slow but steady", 3);
    case "members.pdf":
      if (call.header("Authorization")) return sendDocument(call, "For members only", 2);
      return sendPage(401, "Please sign in");
    // Some sites say that all is well when it isn't.
    case "moved.pdf":
      return sendPage(200, "This document has moved");
    default:
      return sendPage(404, "We can't find this document");
  }
}

/** A document about what its name says. */
function named(call: Call): Response {
  const subject = subjects.find(({ address }) => address.test(call.received.path)) ?? carriage;
  return sendDocument(call, inLanguageOf(call)(subject.title), 1, subject);
}

function sendDocument(call: Call, title: string, pageCount: number, { paragraphs } = carriage): Response {
  return sendPdf(title, termsOf(title, paragraphs.map(inLanguageOf(call)), pageCount));
}

const sendPage = (status: number, message: string) =>
  new Response(`<!doctype html><title>Talvora</title><h1>${message}</h1>`, {
    status,
    headers: { "Content-Type": "text/html" },
  });

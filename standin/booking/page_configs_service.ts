import { merge } from "../config/collected_files";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { bookingSwitches } from "./booking_switches";
import { firstDocuments, type PageDocuments } from "./page_documents";
import { pageNotes } from "./rulesets";

type Part = PageDocuments | ((call: Call) => PageDocuments);

/** What pages have switched on for themselves, in files that end in `_page_config.ts`. */
const parts = import.meta.glob<Part>("../**/*_page_config.ts", { eager: true, import: "default" });

export const service = new Service();

service.engine.get("/config/booking/pages/:page", (call) => {
  call.needsClient();
  const { pageConfigurations } = call.memory(bookingSwitches);
  if (pageConfigurations === "without data") return {};
  if (pageConfigurations === "of a wrong type") return { data: { header: "on" } };
  const documents: object = Object.values(parts)
    .map((part) => (typeof part === "function" ? part(call) : part))
    .reduce(merge, firstDocuments(call));
  const data = new Map(Object.entries(documents)).get(call.param("page"));
  return { data: data ?? fail(404, "404", "There is no such page"), ...pageNotes };
});

import type { StartStep } from "#/toolkit/start_step";
import { startAppLinks } from "./app_links";

export default {
  name: "app_links",
  after: "api_services",
  firstPageWaits: true,
  run: startAppLinks,
} satisfies StartStep;

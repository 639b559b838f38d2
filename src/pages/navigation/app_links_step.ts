import type { StartStep } from "../../toolkit/start_step";

export default {
  name: "app_links",
  after: "api_services",
  firstPageWaits: true,
  run: async () => (await import("./app_links")).startAppLinks(),
} satisfies StartStep;

import type { StartStep } from "../../toolkit/start_step";

export default {
  name: "member_session",
  after: "api_services",
  firstPageWaits: true,
  run: async () => (await import("./session_start")).startMemberSession(),
} satisfies StartStep;

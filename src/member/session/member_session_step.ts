import type { StartStep } from "#/toolkit/start_step";
import { startMemberSession } from "./session_start";

export default {
  name: "member_session",
  after: "api_services",
  firstPageWaits: true,
  run: startMemberSession,
} satisfies StartStep;

import * as v from "valibot";
import { AppInfo } from "#/core/app_info";
import { buildApiErrorMap } from "#/core/http/api_error";
import { createServiceClient } from "#/core/http/api_services";
import { parseRecord } from "#/core/http/decoding";
import { optionalText } from "#/core/records";
import { settings } from "#/core/settings";
import { emailAddress } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { readDevice } from "#/platform/device";
import { letterStanding } from "#/support/letter_standing";

const FEEDBACK = `${settings.hosts.gateway}/api/zq/mobile-app/feedbacks`;

export interface AppFeedback {
  /** The member's id, while somebody is signed in. */
  readonly type?: string | undefined;
  readonly emailAddress?: string | undefined;
  readonly deviceModel: string;
  readonly appVersion: string;
  readonly deviceOSVersion: string;
  readonly traceId: string;
  /** The stars that people give, from 1 to 5. */
  readonly rating: number;
  readonly feedback: string;
}

export interface AppFeedbackRequest {
  readonly data: AppFeedback;
}

const AppFeedbackResponse = v.object({ message: optionalText });
export type AppFeedbackResponse = v.InferOutput<typeof AppFeedbackResponse>;

/**
 * Sends feedback. Without a message in its answer, the airline hasn't taken it. This runs to its end even when the page has
 * gone.
 */
export async function submitAppFeedback(rating: number, feedback: string): Promise<void> {
  const { profile } = SessionManager;
  const { model, osVersion } = await readDevice();
  const data: AppFeedback = {
    type: profile.id ?? undefined,
    emailAddress: emailAddress(profile),
    deviceModel: model,
    appVersion: AppInfo.version,
    deviceOSVersion: osVersion,
    traceId: AppInfo.installationId,
    rating,
    feedback,
  };
  const { body: answer } = await createServiceClient("mobile").call(FEEDBACK, {
    method: "post",
    changes: letterStanding,
    body: { data } satisfies AppFeedbackRequest,
    decoder: (said): AppFeedbackResponse => parseRecord(AppFeedbackResponse, said),
    emptyResult: {},
  });
  if (!answer.message) throw buildApiErrorMap({ message: "The feedback wasn't taken" }, { url: FEEDBACK });
}

import * as v from "valibot";
import { optional, optionalInteger, optionalText } from "#/core/records";
import { settings } from "#/core/settings";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";

const INVITATIONS = `${settings.hosts.gateway}/api/rest/mobileservices/member/referral/invite`;

const ReferralInviteCount = v.object({
  invitationAccepted: optionalInteger,
  invitationMax: optionalInteger,
});

/** The points for somebody who joins, and for their first booking. */
const ReferralPoints = v.object({ booking: optionalInteger, joining: optionalInteger });

const ReferralShareText = v.object({
  message: optionalText,
  messageFull: optionalText,
  subject: optionalText,
  url: optionalText,
});

/** What members get for inviting others, and what they send them. */
export const ReferralInfo = v.object({
  count: optional(ReferralInviteCount),
  points: optional(ReferralPoints),
  share: optional(ReferralShareText),
});
export type ReferralInfo = v.InferOutput<typeof ReferralInfo>;

/** The answer about invitations. Without any of its parts, there is nothing to invite others with. */
const ReferralEnvelope = v.pipe(
  v.object({ data: ReferralInfo }),
  v.check(({ data }) => Object.values(data).some(Boolean)),
);

export async function fetchReferralInvite(signal?: AbortSignal): Promise<ReferralInfo> {
  const service = getPeloraRemoteDataSource("invite_earn");
  return (await service.call(INVITATIONS, { decoder: ReferralEnvelope, signal })).body.data;
}

import * as v from "valibot";
import { Standing } from "#/core/http/standing";
import { allKeys, optional, optionalFlag, writeRecord } from "#/core/records";
import { settings } from "#/core/settings";
import { secureEntry } from "#/core/store/secure_entry";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";

const CONSENTS = `${settings.hosts.gateway}/api/rest/mobileservices/member/consents`;

/** By which ways somebody may send the member news. Absent is a question that was never answered. */
export const ConsentChannels = allKeys(
  v.object({
    email: optionalFlag,
    phone: optionalFlag,
    sms: optionalFlag,
    notification: optionalFlag,
    whatsapp: optionalFlag,
  }),
);
export type ConsentChannels = v.InferOutput<typeof ConsentChannels>;
export type ConsentChannel = keyof ConsentChannels;

/** Who may: partners of the programme, and the programme itself. */
export const ConsentGroups = v.object({
  partner: optional(ConsentChannels),
  pelora: optional(ConsentChannels),
});
export type ConsentGroups = v.InferOutput<typeof ConsentGroups>;
export type ConsentGroup = keyof ConsentGroups;

const MemberConsents = v.object({ data: optional(ConsentGroups) });
export type MemberConsents = v.InferOutput<typeof MemberConsents>;

export const storedConsents = secureEntry<MemberConsents>("member", "consents", "main", MemberConsents);

const hasAnswers = ({ partner, pelora }: ConsentGroups): boolean =>
  [partner, pelora].some((group) => Object.values(group ?? {}).some((answer) => answer !== undefined));

/** Without either group, an answer says nothing of what people have agreed to. */
const SaidConsents = v.pipe(
  v.object({ data: ConsentGroups }),
  v.check(({ data }) => Boolean(data.partner ?? data.pelora)),
);

/** For whoever has answered something: groups without any answer would be sent back like that with the next change. */
const KnownConsents = v.pipe(
  SaidConsents,
  v.check(({ data }) => hasAnswers(data)),
);

export const consentsStanding = new Standing("member", "consents", { lasts: true });

export async function fetchMemberConsents(signal?: AbortSignal): Promise<ConsentGroups> {
  const { data: known = {} } = (await storedConsents.read()) ?? {};
  const decoder = hasAnswers(known) ? KnownConsents : SaidConsents;
  const call = { decoder, reads: consentsStanding, signal };
  return (await getPeloraRemoteDataSource("consents").call(CONSENTS, call)).body.data;
}

/** Groups that the airline didn't send aren't sent back. */
export async function updateMemberConsents(groups: ConsentGroups): Promise<true> {
  const body = writeRecord(ConsentGroups, groups) as object;
  await getPeloraRemoteDataSource("consents").call(CONSENTS, {
    method: "put",
    changes: consentsStanding,
    body,
  });
  return true;
}

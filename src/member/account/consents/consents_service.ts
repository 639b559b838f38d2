import * as v from "valibot";
import { Standing } from "#/core/http/standing";
import { unlessPutOff } from "#/core/http/unless_put_off";
import { allKeys, optional, optionalFlag, withKnown } from "#/core/records";
import { settings } from "#/core/settings";
import { secureEntry } from "#/core/store/secure_entry";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";

const CONSENTS = `${settings.hosts.gateway}/api/rest/mobileservices/member/consents`;

/** The ways by which somebody may send the member news. Absent is a question that was never answered. */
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

/** Who may send the member news: partners of the programme, and the programme itself. */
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

const SaidConsents = v.object({ data: v.nonOptional(optional(ConsentGroups)) });

/** The consents of whoever has answered something: an answer is a yes or a no, and never gone. */
const KnownConsents = v.pipe(
  SaidConsents,
  v.check(({ data }) => hasAnswers(data)),
);

/** The consents of whoever was never asked: the airline tells neither group, and both can be answered. */
const UNASKED: ConsentGroups = { partner: {}, pelora: {} };

export const consentsStanding = new Standing("member", "consents", { lasts: true });

export async function fetchMemberConsents(signal?: AbortSignal): Promise<ConsentGroups> {
  const { data: known = {} } = (await storedConsents.read()) ?? {};
  const decoder = hasAnswers(known) ? KnownConsents : SaidConsents;
  const call = { decoder, reads: consentsStanding, signal };
  const { data } = (await getPeloraRemoteDataSource("consents").call(CONSENTS, call)).body;
  return data.partner || data.pelora ? withKnown(data, known) : UNASKED;
}

/** Groups and questions of which the airline has said nothing aren't sent back. */
export async function updateMemberConsents(groups: ConsentGroups): Promise<true> {
  await getPeloraRemoteDataSource("consents").call(CONSENTS, {
    method: "put",
    replaces: {},
    remembered: undefined,
    changes: consentsStanding,
    body: groups,
    ...unlessPutOff,
  });
  return true;
}

import { html } from "hono/html";
import type { NomineeEntryRemoval } from "#/loyalty/nominees/records/nominee_requests";
import type {
  NomineeListResponse,
  NomineeModuleConfig,
  NomineeStatusUpdate,
  SponsorListResponse,
} from "#/loyalty/nominees/records/nominees";
import type { PointsPoolResponse } from "#/loyalty/nominees/records/points_pool";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { type Part, textsOf } from "../core/received";
import { noContent, Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { WEB_HOST } from "../hosts";
import { callingMember, memberWithNumber } from "../member/members";
import { hostedPage, siteAt } from "../web/hosted_page";
import { type Nomination, nominationOf, nominations } from "./nominations";
import { acceptNominees, removeEntry, saveEntry, submit } from "./nominee_submissions";
import { nomineeSwitches } from "./nominee_switches";
import { closePool, describePool, join, leave, poolOf } from "./points_pools";

const MEMBER = "/api/rest/mobileservices/member";
const SUBMISSION = `${MEMBER}/nominee-management/add-new-nominees` as const;
const TERMS = "/pelora/about-pelora/terms-conditions.html";

export const service = new Service();

/** The membership number of whoever asks. */
async function callerOf(call: Call): Promise<string> {
  const { profile } = await callingMember(call);
  acceptNominees(call.browser, call.memory(nomineeSwitches).acceptsNominees);
  return profile.USER_ID ?? "";
}

function describe(call: Call, { by: _by, whom: _whom, ...nomination }: Nomination, other: string) {
  const { firstName, lastName } = memberWithNumber(call.browser, other)?.profile ?? {};
  return { ...nomination, peloraId: other, firstName: firstName ?? "", lastName: lastName ?? "" };
}

service.gateway.get(`${MEMBER}/sponsors`, async (call): Promise<SponsorListResponse> => {
  const caller = await callerOf(call);
  const own = call.memory(nominations).filter(({ whom }) => whom === caller);
  return { data: { items: own.map((each) => describe(call, each, each.by)) } };
});

service.gateway.get(`${MEMBER}/nominees`, async (call): Promise<NomineeListResponse> => {
  const caller = await callerOf(call);
  const own = call.memory(nominations).filter(({ by }) => by === caller);
  return { data: { items: own.map((each) => describe(call, each, each.whom)) } };
});

service.gateway.patch(`${MEMBER}/nominees/:id`, async (call) => {
  const caller = await callerOf(call);
  const nomination =
    call.memory(nominations).find(({ id, by }) => id === call.param("id") && by === caller) ??
    fail(404, "404", "There is no such nominee");
  nomination.status = call.body<NomineeStatusUpdate>().status;
  return noContent();
});

service.gateway.get(
  "/api/zq/mobile-app/config/modules/member/nominees",
  (call): NomineeModuleConfig => ({
    maxNominees: 8,
    maxSponsors: 8,
    supportEmail: "nominees@example.com",
    tncUrl: siteAt(call, WEB_HOST, TERMS),
  }),
);

service
  .host(WEB_HOST)
  .get(TERMS, (call) =>
    hostedPage(
      call,
      ["Terms of the programme", "Conditions du programme"],
      html`<p>${inLanguageOf(call)([
        "Nominees are members who may receive your points. A pool has one beneficiary and up to eight contributors.",
        "Les bénéficiaires sont des membres qui peuvent recevoir vos points. Une cagnotte a un titulaire et jusqu'à huit contributeurs.",
      ])}</p>`,
    ),
  );

service.gateway.post(`${SUBMISSION}/:index`, async (call) => {
  const caller = await callerOf(call);
  const fields = fieldsOf(call);
  if (!fields.identityDocument) fail(400, "400001", "There is no identity document");
  const isReplacement = fields.type === "Replacement";
  const submissionId = saveEntry(call.browser, caller, fields.submissionId ?? "", call.param("index"), {
    whom: fields.newNomineePeloraId ?? "",
    replaced: isReplacement ? (fields.existingNomineePeloraId ?? "") : undefined,
    pool:
      fields.shouldAddToPool === "yes"
        ? {
            relationship: fields.addToPoolRelationship ?? "",
            percentage: Number(fields.addToPoolContribution),
          }
        : undefined,
  });
  return { data: { submissionId } };
});

const fieldsOf = (call: Call): Readonly<Record<string, string | undefined>> => textsOf(call.body<Part[]>());

service.gateway.delete(`${SUBMISSION}/:index`, async (call) => {
  const caller = await callerOf(call);
  const { submissionId, nomineePeloraId } = call.body<NomineeEntryRemoval>();
  removeEntry(call.browser, caller, submissionId, call.param("index"), nomineePeloraId);
  return noContent();
});

service.gateway.post(SUBMISSION, async (call) => {
  const caller = await callerOf(call);
  submit(call.browser, caller, call.body<{ submissionId: string }>().submissionId);
  return noContent();
});

service.gateway.post(`${MEMBER}/nominee-management/add-to-pool`, async (call) => {
  const caller = await callerOf(call);
  const { nomineePeloraId = "", relationship = "", contribution } = fieldsOf(call);
  if (!nominationOf(call.browser, caller, nomineePeloraId)) fail(400, "400001", "There is no such nominee");
  join(call.browser, caller, { id: nomineePeloraId, relationship, percentage: Number(contribution) });
  return noContent();
});

const poolOfCaller = (call: Call, caller: string) =>
  poolOf(call.browser, caller) ?? fail(404, "404000", "This member has no pool");

service.gateway.get(`${MEMBER}/points/pool`, async (call): Promise<PointsPoolResponse> => {
  const caller = await callerOf(call);
  return { data: describePool(poolOfCaller(call, caller), caller) };
});

service.gateway.patch(`${MEMBER}/points/pool`, async (call) => {
  const caller = await callerOf(call);
  const pool = poolOfCaller(call, caller);
  if (pool.beneficiary !== caller) fail(403, "403", "Only the beneficiary can close a pool");
  closePool(call.browser, pool);
  return noContent();
});

service.gateway.patch(`${MEMBER}/points/pool/contributors/:id`, async (call) => {
  const caller = await callerOf(call);
  const pool = poolOfCaller(call, caller);
  const id = call.param("id");
  if (pool.beneficiary !== caller && id !== caller)
    fail(403, "403", "Only the beneficiary can remove others");
  leave(call.browser, pool, id);
  return noContent();
});

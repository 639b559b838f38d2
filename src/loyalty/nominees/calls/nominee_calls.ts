import { fillPath } from "#/core/addresses";
import { createServiceClient } from "#/core/http/api_services";
import { unlessPutOff } from "#/core/http/unless_put_off";
import { listOrKnown } from "#/core/records";
import { settings } from "#/core/settings";
import { keptAnswer } from "#/core/store/kept_answer";
import { localEntry } from "#/core/store/local_entry";
import {
  KnownSponsorsResponse,
  type Nominee,
  NomineeListResponse,
  NomineeModuleConfig,
  type NomineeStatusUpdate,
  type Sponsor,
  SponsorListResponse,
} from "#/loyalty/nominees/records/nominees";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { nomineesStanding } from "./standings";

const MEMBER = `${settings.hosts.gateway}/api/rest/mobileservices/member`;
const SPONSORS = `${MEMBER}/sponsors`;
const NOMINEES = `${MEMBER}/nominees`;
const NOMINEE = `${MEMBER}/nominees/{0}`;
const CONFIG = `${settings.hosts.gateway}/api/zq/mobile-app/config/modules/member/nominees`;

interface SponsorsWish {
  readonly hasSome?: boolean;
  readonly signal?: AbortSignal;
}

const NO_SPONSORS = { decoder: SponsorListResponse, emptyResult: { data: { items: [] } } };

/** Those who have named the member. Nothing in the answer means that there are none, unless the page `hasSome` already. */
export async function getSponsors({
  hasSome = false,
  signal,
}: SponsorsWish = {}): Promise<readonly Sponsor[]> {
  const reading = hasSome ? { decoder: KnownSponsorsResponse } : NO_SPONSORS;
  const { body } = await getPeloraRemoteDataSource().call(SPONSORS, { ...reading, signal });
  return body.data.items;
}

/** All whom the member has ever named, whatever their status. An answer without a list is silent about the `known` ones. */
export async function getNominees(
  signal?: AbortSignal,
  known: readonly Nominee[] = [],
): Promise<readonly Nominee[]> {
  const { body } = await getPeloraRemoteDataSource().call(NOMINEES, {
    decoder: NomineeListResponse,
    reads: nomineesStanding,
    signal,
  });
  return listOrKnown(body.data.items, known);
}

/** Changes the status of a nominee. That runs to its end even when the page has gone. */
export async function updateNominee(id: string, body: NomineeStatusUpdate): Promise<void> {
  await getPeloraRemoteDataSource().call(fillPath(NOMINEE, id), {
    method: "patch",
    changes: nomineesStanding,
    body,
    ...unlessPutOff,
  });
}

export const getNomineeModuleConfig = keptAnswer(
  localEntry("phone", "nominee_config", NomineeModuleConfig),
  async () => (await createServiceClient("mobile").call(CONFIG, { decoder: NomineeModuleConfig })).body,
);

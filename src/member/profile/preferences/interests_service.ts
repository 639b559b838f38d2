import * as v from "valibot";
import { createServiceClient } from "#/core/http/api_services";
import { Standing } from "#/core/http/standing";
import { unlessPutOff } from "#/core/http/unless_put_off";
import { optionalList, optionalText, wholeListOrEmpty } from "#/core/records";
import { settings } from "#/core/settings";
import { keptAnswer } from "#/core/store/kept_answer";
import { localEntry } from "#/core/store/local_entry";
import { memoryEntry } from "#/core/store/memory_entry";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { askForSession } from "#/member/session/own_session";

const API = `${settings.hosts.gateway}/api/zq/mobile-app`;
const CATEGORIES = `${API}/config/member/interests`;
const INTERESTS = `${API}/member/interests`;

/** Something that members may be interested in. `value` is its code and the key of its label. */
export const InterestCategory = v.object({ value: optionalText, title: optionalText, icon: optionalText });
export type InterestCategory = v.InferOutput<typeof InterestCategory>;

const InterestCategoryConfig = v.object({ categories: optionalList(InterestCategory) });

const code = v.pipe(v.union([v.string(), v.number(), v.boolean()]), v.transform(String));

/** The codes of what a member has chosen. All of them go back with each change, so one that can't be read would be lost. */
const MemberInterests = v.object({ data: wholeListOrEmpty(code) });

export const storedInterests = localEntry("member", "interest", MemberInterests);

export const interestsStanding = new Standing("member", "interests");

/** The order of the categories as the member's taps have left it in this run, by their codes. */
export const interestOrder = memoryEntry<readonly string[]>("member", "interest_order");

export const loadInterestCategories = keptAnswer(
  localEntry("phone", "interest_categories", InterestCategoryConfig),
  async () => {
    const { body } = await createServiceClient("mobile", { page: "interests" }).call(CATEGORIES, {
      decoder: InterestCategoryConfig,
    });
    if (!body.categories?.length) throw new Error("Interest categories is empty");
    return body;
  },
);

/** What the member has chosen; the phone keeps it for the next time. Nothing when the member has left. */
export async function fetchMemberInterests(signal?: AbortSignal): Promise<readonly string[] | undefined> {
  const service = getPeloraRemoteDataSource("interests");
  const call = { decoder: MemberInterests, reads: interestsStanding, signal };
  const answer = await askForSession(() => service.call(INTERESTS, call));
  if (answer) await storedInterests.write(answer.body);
  return answer?.body.data;
}

/** Saves what the member has chosen. Answers nothing when the member has left meanwhile. */
export async function updateMemberInterests(data: readonly string[]): Promise<true | undefined> {
  const isDone = await askForSession(async () => {
    await getPeloraRemoteDataSource("interests").call(INTERESTS, {
      method: "put",
      replaces: "everything",
      changes: interestsStanding,
      body: { data },
      ...unlessPutOff,
    });
    return true as const;
  });
  if (isDone) await storedInterests.write({ data: [...data] });
  return isDone;
}

import * as v from "valibot";
import { reportFailure } from "#/core/http/api_error";
import { createServiceClient } from "#/core/http/api_services";
import { Standing } from "#/core/http/standing";
import { allKeys, lenient, optionalText, writeRecord } from "#/core/records";
import { settings } from "#/core/settings";
import { keptAnswer } from "#/core/store/kept_answer";
import { localEntry } from "#/core/store/local_entry";
import { secureEntry } from "#/core/store/secure_entry";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { askForSession } from "#/member/session/own_session";

const { gateway } = settings.hosts;
const OPTIONS = `${gateway}/api/zq/mobile-app/config/member/travel-preferences`;
const PREFERENCES = `${gateway}/api/rest/mobileservices/member/travel-preferences`;

/** Where members like to sit and what they eat, as codes. An empty one is no preference, an absent one was never set. */
export const TravelPreferences = allKeys(
  v.object({ preferredSeating: optionalText, dietaryRequirement: optionalText }),
);
export type TravelPreferences = v.InferOutput<typeof TravelPreferences>;

/** `key` is that of its label, for which `defaultTitle` can stand in. Without a code it is no preference. */
export const TravelPreferenceOption = v.object({
  code: optionalText,
  defaultTitle: optionalText,
  key: optionalText,
});
export type TravelPreferenceOption = v.InferOutput<typeof TravelPreferenceOption>;

/** By their codes, in the order in which they are shown. One that can't be read costs only itself. */
const OptionList = v.record(v.string(), lenient(TravelPreferenceOption));

const TravelPreferenceOptions = v.object({
  dietaryRequirement: OptionList,
  preferredSeating: OptionList,
});
export type TravelPreferenceOptions = v.InferOutput<typeof TravelPreferenceOptions>;

const TravelPreferencesResponse = v.object({ data: TravelPreferences });

/**
 * For whoever has some. What members let go is an empty text, so an answer that leaves out what is known doesn't say that it has gone,
 * and the next change would erase it.
 */
const saidPreferences = (known: TravelPreferences) =>
  v.pipe(
    v.object({ data: v.looseObject({}) }),
    v.check(({ data }) => Object.entries(known).every(([name, code]) => !code || name in data)),
    TravelPreferencesResponse,
  );

export const storedPreferences = secureEntry<TravelPreferences>(
  "member",
  "travel_pref",
  "main",
  TravelPreferences,
);

export const preferencesStanding = new Standing("member", "travel_preferences", { lasts: true });

export const readTravelPreferenceOptions = keptAnswer(
  localEntry("phone", "travel_pref_categories", TravelPreferenceOptions),
  async () => {
    const service = createServiceClient("mobile", { page: "travel_preferences" });
    return (await service.call(OPTIONS, { decoder: TravelPreferenceOptions })).body;
  },
);

/** As the airline has them; the phone keeps them for the next time. Nothing when the member has left. */
export async function fetchTravelPreferences(signal?: AbortSignal): Promise<TravelPreferences | undefined> {
  const service = getPeloraRemoteDataSource("travel_preferences");
  const decoder = saidPreferences((await storedPreferences.read()) ?? {});
  const call = { decoder, reads: preferencesStanding, signal };
  const answer = await askForSession(() => service.call(PREFERENCES, call));
  if (answer) await storedPreferences.write(answer.body.data).catch(reportFailure);
  return answer?.body.data;
}

/** The phone has them at once, since the next reading may fail. Answers nothing when the member has left meanwhile. */
export async function updateTravelPreferences(preferences: TravelPreferences): Promise<true | undefined> {
  const body = writeRecord(TravelPreferences, preferences) as object;
  const isDone = await askForSession(async () => {
    await getPeloraRemoteDataSource("travel_preferences").call(PREFERENCES, {
      method: "put",
      changes: preferencesStanding,
      body,
    });
    return true as const;
  });
  if (isDone) await storedPreferences.write(preferences).catch(reportFailure);
  return isDone;
}

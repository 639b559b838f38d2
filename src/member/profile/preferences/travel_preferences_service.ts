import * as v from "valibot";
import { reportFailure } from "#/core/http/api_error";
import { createServiceClient } from "#/core/http/api_services";
import { Standing } from "#/core/http/standing";
import { unlessPutOff } from "#/core/http/unless_put_off";
import { allKeys, lenient, optional, optionalText } from "#/core/records";
import { settings } from "#/core/settings";
import { keptAnswer } from "#/core/store/kept_answer";
import { withRemembered } from "#/core/store/left_out";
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

/**
 * A preference to choose. `key` is that of its label, for which `defaultTitle` can stand in. Without a code it is no
 * preference.
 */
export const TravelPreferenceOption = v.object({
  code: optionalText,
  defaultTitle: optionalText,
  key: optionalText,
});
export type TravelPreferenceOption = v.InferOutput<typeof TravelPreferenceOption>;

/** Options by their codes, in the order in which they are shown. One that can't be read costs only itself. */
const OptionList = v.record(v.string(), lenient(TravelPreferenceOption));

const TravelPreferenceOptions = v.object({
  dietaryRequirement: OptionList,
  preferredSeating: OptionList,
});
export type TravelPreferenceOptions = v.InferOutput<typeof TravelPreferenceOptions>;

const TravelPreferencesResponse = v.object({ data: v.nonOptional(optional(TravelPreferences)) });

export const storedPreferences = secureEntry<TravelPreferences>(
  "member",
  "travel_pref",
  "main",
  TravelPreferences,
);

/** The name by which the phone notes what answers leave out. */
const RECORD = "travel_preferences";

export const preferencesStanding = new Standing("member", RECORD, { lasts: true });

export const loadTravelPreferenceCategories = keptAnswer(
  localEntry("phone", "travel_pref_categories", TravelPreferenceOptions),
  async () => {
    const service = createServiceClient("mobile", { page: "travel_preferences" });
    return (await service.call(OPTIONS, { decoder: TravelPreferenceOptions })).body;
  },
);

/**
 * Fetches the preferences as the airline has them; the phone keeps them for the next time. What members let go is an empty
 * text, so one that the answer leaves out stays as it is known. Nothing when the member has left, or has changed them
 * meanwhile.
 */
export async function fetchTravelPreferences(signal?: AbortSignal): Promise<TravelPreferences | undefined> {
  const service = getPeloraRemoteDataSource("travel_preferences");
  const hasChanged = preferencesStanding.watchChanges();
  const call = { decoder: TravelPreferencesResponse, reads: preferencesStanding, signal };
  const answer = await askForSession(() => service.call(PREFERENCES, call));
  if (!answer || hasChanged()) return undefined;
  const preferences = withRemembered(RECORD, answer.body.data, await storedPreferences.read());
  await storedPreferences.write(preferences).catch(reportFailure);
  return preferences;
}

/**
 * Saves the preferences. The phone has them at once, since the next reading may fail. Answers nothing when the member has left
 * meanwhile.
 */
export async function updateTravelPreferences(
  preferences: TravelPreferences,
  replaces: TravelPreferences,
): Promise<true | undefined> {
  const isDone = await askForSession(async () => {
    await getPeloraRemoteDataSource("travel_preferences").call(PREFERENCES, {
      method: "put",
      replaces,
      remembered: RECORD,
      changes: preferencesStanding,
      body: preferences,
      ...unlessPutOff,
    });
    return true as const;
  });
  if (isDone) await storedPreferences.write(preferences).catch(reportFailure);
  return isDone;
}

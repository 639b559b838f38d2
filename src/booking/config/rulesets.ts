import { getBookingApiService } from "#/booking/engine/booking_service";
import { EngineAddresses } from "#/booking/engine/engine_addresses";
import { readCall } from "#/booking/engine/read_call";
import { type RulesetDictionary, RulesetDictionaryResponse } from "#/booking/model/ruleset_dictionary";

/**
 * Loads the names of the engine's rules and what they do. They are fetched for every booking, for the developers' panel alone,
 * so nobody else misses them when there are none.
 */
export async function loadRulesetDictionary(signal?: AbortSignal): Promise<RulesetDictionary | undefined> {
  const call = readCall<RulesetDictionaryResponse | undefined>(
    EngineAddresses.rulesetDictionary,
    RulesetDictionaryResponse,
    { emptyResult: undefined },
  );
  return (await call(getBookingApiService(), signal))?.data;
}

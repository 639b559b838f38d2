import { getBookingApiService } from "#/booking/engine/booking_service";
import { EngineAddresses } from "#/booking/engine/engine_addresses";
import { readCall } from "#/booking/engine/read_call";
import { type RulesetDictionary, RulesetDictionaryResponse } from "#/booking/model/ruleset_dictionary";

/**
 * What the engine's rules are called and do. Fetched for every booking, for the developers' panel alone, so nobody else misses it
 * when there is none.
 */
export async function loadRulesetDictionary(signal?: AbortSignal): Promise<RulesetDictionary | undefined> {
  const call = readCall<RulesetDictionaryResponse | undefined>(
    EngineAddresses.rulesetDictionary,
    RulesetDictionaryResponse,
    { emptyResult: undefined },
  );
  return (await call(getBookingApiService(), signal))?.data;
}

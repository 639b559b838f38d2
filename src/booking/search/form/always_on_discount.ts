import { action, observable } from "mobx";
import {
  type AlwaysOnCampaign,
  fetchAlwaysOnCampaignForSearch,
  keptAlwaysOnCampaign,
} from "#/core/http/always_on_campaign";
import { logDebug } from "#/core/report/app_log";
import { settings } from "#/core/settings";
import type { RouteSelection } from "#/travel/searches/flight_search";

/** The page on which the programme tells how its discount works. */
export const ALWAYS_ON_PAGE: string =
  import.meta.env.AIRLINE_ALWAYS_ON ?? `${settings.webSite}/pelora/always-on`;

/** The lasting discount between some countries: whether the route has it, and whether people want it. */
export class AlwaysOnDiscount {
  @observable accessor isEligible = false;
  @observable accessor isChecking = false;
  @observable accessor isOn = false;
  @observable accessor moreInfoUrl = "";
  #checks = 0;

  /** Asks whether a new route has the discount. What an earlier one was found to have no longer counts. */
  async refreshAlwaysOnEligibility(route: RouteSelection): Promise<void> {
    const check = ++this.#checks;
    const names = countryNames(route);
    if (!names) {
      this.clear();
      return;
    }
    this.isChecking = true;
    try {
      const campaign = await alwaysOnCampaign();
      if (check === this.#checks) this.#take(campaign, names);
    } catch (error) {
      logDebug("_eligibleForAlwaysOnCampaign", error);
      if (check === this.#checks) this.clear();
    }
  }

  @action clear(): void {
    this.#checks++;
    this.isEligible = false;
    this.isChecking = false;
  }

  @action #take({ eligibleCountries, enabledDefault, moreInfoUrl }: AlwaysOnCampaign, names: string[]): void {
    this.isEligible = names.every((name) => eligibleCountries?.includes(name));
    this.isOn = enabledDefault ?? false;
    this.moreInfoUrl = moreInfoUrl ?? "";
    this.isChecking = false;
  }
}

/** The countries of a route, by the names that the campaign uses: those in the airline's own language. */
function countryNames({ depart, arrival }: RouteSelection): string[] | undefined {
  const ends = [depart, arrival];
  const lists = [ends.map((end) => end?.defaultCountryName), ends.map((end) => end?.countryName)];
  return lists.find((names): names is string[] => names.every(Boolean));
}

async function alwaysOnCampaign(): Promise<AlwaysOnCampaign> {
  const kept = keptAlwaysOnCampaign.read();
  if (kept) return kept;
  const campaign = await fetchAlwaysOnCampaignForSearch();
  keptAlwaysOnCampaign.write(campaign);
  return campaign;
}

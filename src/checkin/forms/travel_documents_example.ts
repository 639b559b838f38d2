import { observable, observableRef } from "mobx";
import { mapCheckInError } from "#/checkin/service/check_in_errors";
import { getStaticConfig, retrieveJourneys } from "#/checkin/service/journey_calls";
import type { CheckInJourney, CheckInTraveler } from "#/checkin/service/records/journeys";
import { isAborted } from "#/core/report/app_errors";
import { showToaster } from "#/toolkit/toaster";
import { loadMissingStaticLists } from "#/travel/lists/countries_and_airlines";
import {
  getRegulatoryDetails,
  getRegulatoryDetailsConfig,
  type RegulatoryDetailsUpdate,
  updateRegulatoryDetails,
} from "./calls/regulatory_calls";
import { showPassengerContactForm } from "./contacts/show_passenger_contact_form";
import type { RegulatoryDetails } from "./records/regulatory_details";
import { regulatoryFormTexts } from "./regulatory_form_texts";
import { FieldLists } from "./rules/field_lists";
import { journeyCountries } from "./rules/journey_countries";
import { hasOtherNationality } from "./sections/other_nationality";
import { RegulatorySectionCtrl } from "./sections/regulatory_section_ctrl";

/** The state of the gallery's travel documents: a booking to check in at the stand-in airline. */
export class TravelDocumentsGalleryCtrl {
  @observable accessor reference = "GN6H5C";
  @observable accessor lastName = "Marlow";
  @observable accessor failure = "";
  @observable accessor isLoading = false;
  @observableRef accessor journey: CheckInJourney | undefined;
  @observableRef accessor traveller: CheckInTraveler | undefined;
  @observableRef accessor sections: readonly RegulatorySectionCtrl[] = [];

  async retrieve(signal?: AbortSignal): Promise<void> {
    this.journey = undefined;
    this.traveller = undefined;
    this.sections = [];
    await this.#load(async () => {
      await loadMissingStaticLists(() => getStaticConfig(signal));
      const request = { orderLocator: this.reference, lastName: this.lastName };
      this.journey = (await retrieveJourneys(request, signal)).body.data[0];
    });
  }

  async openSections(traveller: CheckInTraveler): Promise<void> {
    const { journey } = this;
    const ids = [journey?.id ?? "", traveller.id ?? ""] as const;
    await this.#load(async () => {
      const [config = {}, details] = await Promise.all([
        getRegulatoryDetailsConfig(...ids),
        getRegulatoryDetails(...ids),
      ]);
      const context = { lists: new FieldLists(), texts: regulatoryFormTexts() };
      this.traveller = traveller;
      this.sections = (details.body.data?.sections ?? []).map(
        (section) =>
          new RegulatorySectionCtrl({
            config,
            section,
            passenger: traveller,
            context,
            countries: journey ? journeyCountries(journey) : [],
            submit: (update) => this.#save(ids, update),
          }),
      );
    });
  }

  async openContacts(traveller: CheckInTraveler): Promise<void> {
    const { journey } = this;
    if (!journey) return;
    const infant = journey.travelers.find(
      ({ passengerTypeCode, accompanyingTravelerId }) =>
        passengerTypeCode === "INF" && accompanyingTravelerId === traveller.id,
    );
    const saved = await showPassengerContactForm({ traveller, infant, journey, updateContactsNow: true });
    if (!saved) return;
    const travelers = journey.travelers.map((each) => (each.id === saved.id ? saved : each));
    this.journey = { ...journey, travelers };
  }

  get hasOtherNationality(): boolean {
    return hasOtherNationality(this.sections);
  }

  async #save(ids: readonly [string, string], update: RegulatoryDetailsUpdate): Promise<boolean> {
    try {
      const { data } = (await updateRegulatoryDetails(...ids, update)).body;
      if (!data) throw new Error("The answer has no details");
      this.#renew(data);
      return true;
    } catch (failure) {
      showToaster({ message: mapCheckInError(failure, "/check_in_flow").description, type: "error" });
      return false;
    }
  }

  #renew({ sections }: RegulatoryDetails): void {
    const known = new Map(sections?.map((section) => [section.sectionName, section]));
    this.sections = this.sections.filter(({ name }) => known.has(name));
    for (const section of this.sections) {
      const answer = known.get(section.name);
      if (answer) section.renew(answer);
    }
  }

  async #load(load: () => Promise<void>): Promise<void> {
    this.failure = "";
    this.isLoading = true;
    try {
      await load();
    } catch (failure) {
      if (!isAborted(failure)) this.failure = mapCheckInError(failure, "/check_in_flow").description;
    } finally {
      this.isLoading = false;
    }
  }
}

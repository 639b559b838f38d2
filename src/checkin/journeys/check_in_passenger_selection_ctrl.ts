import { action, compareStructural, computed, observable } from "mobx";
import { hasCompleteContact } from "#/checkin/forms/contacts/contact_rules";
import { showPassengerContactForm } from "#/checkin/forms/contacts/show_passenger_contact_form";
import { journeyStanding } from "#/checkin/service/check_in_call";
import { contactUpdateFromTraveler } from "#/checkin/service/journey_calls";
import type {
  CheckInFrequentFlyer,
  CheckInJourney,
  CheckInTraveler,
  CheckInTravelerContacts,
} from "#/checkin/service/records/journeys";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { currentMinute } from "#/toolkit/minute_clock";
import { afterPicture } from "#/toolkit/use_first_picture";
import type { CheckInJourneySelectionCtrl } from "./check_in_journey_selection_ctrl";
import {
  buildJourneyItems,
  type CheckInJourneyItem,
  type CheckInPassengerItem,
  canChangeContacts,
  journeyKey,
  lacksContact,
} from "./rules/journey_items";
import { windowState } from "./rules/journey_window";

interface TypedContacts {
  readonly contacts: CheckInTravelerContacts | undefined;
  /** Whether the airline has the contacts, so that the next journeys bring them along. */
  readonly isSent: boolean;
}

/** Who goes along, and how they are reached. People check in for one journey at a time. */
export class CheckInPassengerSelectionCtrl extends BaseCtrl {
  /**
   * The journeys in which all who aren't checked in have the contacts of the first, by their keys, with those that the others had before, by
   * their ids: they get them back.
   */
  readonly #sharing = observable.map<string, ReadonlyMap<string, CheckInTravelerContacts>>(undefined, {
    deep: false,
  });
  /** Whether somebody goes along and nothing is missing. People see their tick before the whole page makes room. */
  @observable accessor showsWayOn = false;
  /** The key of the journey that people choose from. */
  @observable accessor #selectedKey: string | undefined;
  /** Ids of travellers there. In a map, a tick redraws its own row only. */
  readonly #ticked = observable.map<string, true>();
  // What people have typed, by journey and traveller.
  readonly #typedContacts = observable.map<string, TypedContacts>(undefined, { deep: false });
  /** Memberships that people have typed. The form has sent them. */
  readonly #typedCards = observable.map<string, CheckInFrequentFlyer>(undefined, { deep: false });
  readonly #page: CheckInJourneySelectionCtrl;

  constructor(page: CheckInJourneySelectionCtrl) {
    super();
    this.#page = page;
  }

  override onStart(): void {
    this.watch(
      () => this.#page.journeys,
      () => this.#forgetSent(),
    );
    this.watch(
      () => this.#canContinue,
      () =>
        afterPicture(() => {
          this.showsWayOn = this.#canContinue;
        }),
    );
  }

  /** Takes all ticks away: people may have been checked in meanwhile. */
  override onShownAgain(): void {
    this.#ticked.clear();
  }

  @computed get items(): readonly CheckInJourneyItem[] {
    const { journeys } = this.#page;
    if (!this.#typedContacts.size && !this.#typedCards.size) return buildJourneyItems(journeys);
    return buildJourneyItems(
      journeys.map((journey) => ({
        ...journey,
        travelers: journey.travelers.map((traveller) => this.#withTyped(journey, traveller)),
      })),
    );
  }

  @computed get #currentKey(): string | undefined {
    const [first] = this.#page.journeys;
    return this.#selectedKey ?? (first && journeyKey(first));
  }

  isSelected({ journey }: Pick<CheckInJourneyItem, "journey">): boolean {
    return journeyKey(journey) === this.#currentKey;
  }

  /** The passengers of a journey who can be ticked now. */
  eligible(item: CheckInJourneyItem): readonly CheckInPassengerItem[] {
    return this.#eligible.get(item) ?? [];
  }

  /** Who can be ticked in each journey. It is worked out once, since each row asks. */
  @computed get #eligible(): ReadonlyMap<CheckInJourneyItem, readonly CheckInPassengerItem[]> {
    return new Map(
      this.items.map((item) => {
        const { journey, pending } = item;
        const isOpen = !journey.isCheckInRuleBlocked && windowState(journey, currentMinute()).kind === "open";
        return [item, pending.filter(({ selectable, inhibited }) => isOpen && selectable && !inhibited)];
      }),
    );
  }

  isTicked(item: CheckInJourneyItem, { traveller }: CheckInPassengerItem): boolean {
    return this.isSelected(item) && this.#ticked.has(traveller.id ?? "");
  }

  /** Whether all have the contacts of the first. */
  sharesContacts(item: CheckInJourneyItem): boolean {
    return this.#sharing.has(journeyKey(item.journey));
  }

  /** Whether somebody is asked for contacts before going along. */
  @computed get hasContactErrors(): boolean {
    return this.items.some((item) => this.eligible(item).some((each) => lacksContact(item.journey, each)));
  }

  /** Who goes along, as long as nothing is missing. */
  @computed get #chosen():
    | { item: CheckInJourneyItem; passengers: readonly CheckInPassengerItem[] }
    | undefined {
    const item = this.#ticked.size > 0 && this.items.find((each) => this.isSelected(each));
    if (!item) return undefined;
    const passengers = this.eligible(item).filter((each) => this.isTicked(item, each));
    const isReady = passengers.length > 0 && !passengers.some((each) => lacksContact(item.journey, each));
    return isReady ? { item, passengers } : undefined;
  }

  get #canContinue(): boolean {
    return this.#chosen !== undefined;
  }

  /** Ticks a passenger, or takes the tick away. Whoever lacks contacts is asked for them first. */
  async onTogglePassenger(
    item: CheckInJourneyItem,
    passenger: CheckInPassengerItem,
    value: boolean,
  ): Promise<void> {
    if (value && lacksContact(item.journey, passenger)) {
      const saved = await this.#editContact(item, passenger);
      if (!saved || !hasCompleteContact(saved)) return;
    }
    this.#tick(item, [passenger], value);
  }

  /**
   * Ticks everybody, or asks for the first contacts that are missing. People tick all again when they have seen what they
   * saved.
   */
  async onSelectAll(item: CheckInJourneyItem, value: boolean): Promise<void> {
    const eligible = this.eligible(item);
    const lacking = value && eligible.find((each) => lacksContact(item.journey, each));
    if (lacking) await this.#editContact(item, lacking);
    else this.#tick(item, eligible, value);
  }

  /** Opens somebody's contacts. Those of people who are checked in are saved at once, the others with the check-in. */
  async onEditPassengerContact(item: CheckInJourneyItem, passenger: CheckInPassengerItem): Promise<void> {
    await this.#editContact(item, passenger);
  }

  @action setSameContactForAll(item: CheckInJourneyItem, value: boolean): void {
    const key = journeyKey(item.journey);
    const [first, ...others] = item.pending.map(({ traveller }) => traveller);
    if (value) {
      this.#sharing.set(key, new Map(others.map(({ id = "", contacts = {} }) => [id, contacts])));
      this.#copyFirstContact(item);
      return;
    }
    const before = this.#sharing.get(key);
    this.#sharing.delete(key);
    // What people have typed for somebody since then stays.
    const sharing = others.filter(({ contacts }) => compareStructural(contacts, first?.contacts));
    const withOwn = sharing.flatMap((traveller) => {
      const contacts = before?.get(traveller.id ?? "");
      return contacts ? [{ ...traveller, contacts }] : [];
    });
    this.#keepContacts(item.journey, withOwn, false);
  }

  async continueWithSelection(): Promise<void> {
    const { item, passengers } = this.#chosen ?? {};
    if (!item || !passengers) return;
    const { journey } = item;
    const travellers = passengers.map(({ traveller }) => traveller);
    const infants = passengers.flatMap(({ infant }) => infant ?? []);
    await this.#page.continueWithPassengers(
      journey,
      [...travellers, ...infants].map(({ id = "" }) => id),
      canChangeContacts(journey) ? travellers.map(contactUpdateFromTraveler) : undefined,
      () => this.#keepContacts(journey, travellers, true),
    );
  }

  async #editContact(
    { journey }: CheckInJourneyItem,
    { traveller, infant, checkedIn }: CheckInPassengerItem,
  ): Promise<CheckInTraveler | undefined> {
    let current = journey;
    const saved = await showPassengerContactForm({
      traveller,
      infant,
      journey,
      findCurrent: async () => {
        current = await this.#page.findCurrentOf(journey, traveller);
        return current;
      },
      hideFrequentFlyer: journey.journeyConfigurations?.disableFrequentFlyer === true,
      updateContactsNow: checkedIn,
    });
    // People have closed the form although nobody knows what the airline has.
    if (journeyStanding.isUnsure) void this.#page.loadCheckInJourneys();
    if (saved) this.#keep(current, traveller, saved, checkedIn);
    return saved;
  }

  @action #keep(
    journey: CheckInJourney,
    before: CheckInTraveler,
    saved: CheckInTraveler,
    isSent: boolean,
  ): void {
    const { frequentFlyer, contacts } = saved;
    if (frequentFlyer && frequentFlyer !== before.frequentFlyer)
      this.#typedCards.set(placeOf(journey, saved), frequentFlyer);
    if (contacts === before.contacts) return;
    this.#keepContacts(journey, [saved], isSent);
    const item = this.items.find((each) => journeyKey(each.journey) === journeyKey(journey));
    const isFirst = item?.pending[0]?.traveller.id === saved.id;
    if (item && isFirst && this.sharesContacts(item)) this.#copyFirstContact(item);
  }

  @action #copyFirstContact({ journey, pending: [first, ...others] }: CheckInJourneyItem): void {
    const contacts = first?.traveller.contacts;
    if (!contacts) return;
    this.#keepContacts(
      journey,
      others.map(({ traveller }) => ({ ...traveller, contacts })),
      false,
    );
  }

  @action #keepContacts(
    journey: CheckInJourney,
    travellers: readonly CheckInTraveler[],
    isSent: boolean,
  ): void {
    for (const traveller of travellers)
      this.#typedContacts.set(placeOf(journey, traveller), { contacts: traveller.contacts, isSent });
  }

  @action #forgetSent(): void {
    this.#typedCards.clear();
    for (const [place, { isSent }] of this.#typedContacts) if (isSent) this.#typedContacts.delete(place);
  }

  /** Ticks passengers, or takes their ticks away. Ticks in another journey take the place of those here. */
  @action #tick(item: CheckInJourneyItem, passengers: readonly CheckInPassengerItem[], value: boolean): void {
    if (!this.isSelected(item)) this.#ticked.clear();
    this.#selectedKey = journeyKey(item.journey);
    for (const { traveller } of passengers) {
      if (value) this.#ticked.set(traveller.id ?? "", true);
      else this.#ticked.delete(traveller.id ?? "");
    }
  }

  #withTyped(journey: CheckInJourney, traveller: CheckInTraveler): CheckInTraveler {
    const place = placeOf(journey, traveller);
    const { contacts = traveller.contacts } = this.#typedContacts.get(place) ?? {};
    return { ...traveller, contacts, frequentFlyer: this.#typedCards.get(place) ?? traveller.frequentFlyer };
  }
}

const placeOf = (journey: CheckInJourney, { id = "" }: CheckInTraveler): string =>
  `${journeyKey(journey)} ${id}`;

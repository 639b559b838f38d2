import { action, computed, observable, observableRef } from "mobx";
import { flightIdsOf } from "#/booking/model/bound_details";
import {
  type AirBoundGroup,
  type AirBoundOffer,
  type FlightSearchResponse,
  isLastMinute,
} from "#/booking/model/flight_search_response";
import type { SelectedAirBound } from "#/booking/model/selected_air_bound";
import type { FareSelectionError } from "./classify_fare_selection_error";
import type { FareFilterSelection } from "./records/fare_filter_selection";
import { groupsOfCabin, sortAndFilterGroups, withoutIdleBudget } from "./rules/filtered_flights";
import { cabinOfFareFamily, cabinsByHierarchy, cheapestByCabin } from "./rules/offered_cabins";

/** The flights found for one bound, and what people make of them. */
export class FareBoundListCtrl {
  @observableRef accessor response: FlightSearchResponse | undefined;
  @observable accessor selectedCabin: string | undefined;
  /** The flights of the open card. With a fare chosen, its card is the open one. */
  @observableRef accessor expandedFlightIds: readonly string[] | undefined;
  @observableRef accessor selection: SelectedAirBound | undefined;
  @observableRef accessor sortAndFilter: FareFilterSelection | undefined;
  /** The error that stands in the place of the list. */
  @observableRef accessor loadError: FareSelectionError | undefined;
  /** The error that stands above the list. */
  @observableRef accessor dateError: FareSelectionError | undefined;

  /** All flights found, whatever the filter says. */
  @computed get groups(): readonly AirBoundGroup[] {
    return this.response?.data.airBoundGroups ?? [];
  }

  @computed get cabinsByHierarchy(): readonly string[] {
    return cabinsByHierarchy(this.response?.dictionaries);
  }

  /** The lowest price of each cabin, filtered or not. */
  @computed get cheapestByCabin() {
    return cheapestByCabin(this.groups, this.response?.dictionaries);
  }

  /**
   * The flights to be shown, each with its fares in the chosen cabin. Budget and lowest price are about these fares, not about
   * those of another cabin.
   */
  @computed get visibleGroups(): readonly AirBoundGroup[] {
    return this.#filtered(groupsOfCabin(this.groups, this.selectedCabin, this.response?.dictionaries));
  }

  /** The flight whose card is open. */
  @computed get expandedGroup(): AirBoundGroup | undefined {
    const ids = this.selection ? flightIdsOf(this.selection.details) : this.expandedFlightIds;
    return ids && this.visibleGroups.find((group) => hasFlights(group, ids));
  }

  #filtered(groups: readonly AirBoundGroup[]): readonly AirBoundGroup[] {
    const { response, sortAndFilter } = this;
    return sortAndFilter ? sortAndFilterGroups(groups, response?.dictionaries, sortAndFilter) : groups;
  }

  @action setResponse(response: FlightSearchResponse): void {
    this.response = response;
    this.expandedFlightIds = undefined;
    [this.selectedCabin] = this.cabinsByHierarchy;
  }

  @action select(selection: SelectedAirBound | undefined): void {
    this.selection = selection;
  }

  /** Takes a fare that people haven't chosen from the list. It can be in another cabin. */
  @action selectInItsCabin(selection: SelectedAirBound): void {
    const { airBound, dictionaries } = selection;
    this.selectedCabin = cabinOfFareFamily(airBound.fareFamilyCode, dictionaries) ?? this.selectedCabin;
    this.select(selection);
  }

  /** Ends the choice, and closes the open card. */
  @action reset(): void {
    this.expandedFlightIds = undefined;
    this.select(undefined);
  }

  /** Opens the card of a single flight, with the fare that the engine has chosen for people in advance. */
  @action autoPreselect(): void {
    const [found, ...others] = this.groups;
    if (!found || others.length || isLastMinute(found.airBounds)) return;
    // The filter may hide the fare, and then nothing is chosen.
    const [group] = this.#filtered(this.groups);
    if (!group) return;
    this.expandedFlightIds = flightIdsOf(group.boundDetails);
    const preselected = preselectedIn(group);
    if (preselected) this.chooseFare(group, preselected);
  }

  chooseFare({ boundDetails }: AirBoundGroup, airBound: AirBoundOffer): void {
    const details = boundDetails ?? { segments: [] };
    this.select({ airBound, details, dictionaries: this.response?.dictionaries });
  }

  /** Opens a card and closes the one that was open. */
  @action toggle(group: AirBoundGroup): void {
    const ids = flightIdsOf(group.boundDetails);
    const isOpen = this.expandedFlightIds && hasFlights(group, this.expandedFlightIds);
    this.expandedFlightIds = isOpen ? undefined : ids;
    this.#preselectIn(isOpen ? undefined : group);
  }

  @action selectCabin(cabin: string): void {
    this.selectedCabin = cabin;
    this.#preselectIn(this.expandedGroup);
  }

  /** Takes another choice of the filter. A fare that it hides is no longer chosen. */
  @action applySortAndFilter(choice: FareFilterSelection | undefined): void {
    this.sortAndFilter = choice && withoutIdleBudget(choice, this.response?.meta?.filters?.priceRange);
    const { expandedGroup, selection } = this;
    if (!expandedGroup) this.reset();
    const isOffered = expandedGroup?.airBounds.some(
      ({ fareFamilyCode }) => fareFamilyCode === selection?.airBound.fareFamilyCode,
    );
    if (!isOffered) this.select(undefined);
  }

  /** Forgets the budget for another journey: its prices are others, maybe in another currency. */
  @action dropBudget(): void {
    const { sort, criteria } = this.sortAndFilter ?? {};
    if (sort && criteria) this.sortAndFilter = { sort, criteria: { ...criteria, budget: undefined } };
  }

  #preselectIn(group: AirBoundGroup | undefined): void {
    const preselected = group && preselectedIn(group);
    if (preselected) this.chooseFare(group, preselected);
    else this.select(undefined);
  }
}

const preselectedIn = ({ airBounds }: AirBoundGroup): AirBoundOffer | undefined =>
  airBounds.find(({ extraProperties }) => extraProperties?.isPreSelect);

function hasFlights({ boundDetails }: AirBoundGroup, ids: readonly string[]): boolean {
  const own = flightIdsOf(boundDetails);
  return own.length === ids.length && own.every((id, position) => id === ids[position]);
}

import { observableRef } from "mobx";
import { trackCheckInAction } from "#/checkin/service/check_in_tracking";
import { reportFailure } from "#/core/http/api_error";
import { showOptionSheet } from "#/design/forms/lists/show_option_sheet";
import { onSignedOut } from "#/member/session/session_events";
import { SessionManager } from "#/member/session/session_manager";
import { deepLinks, readLinkData } from "#/pages/navigation/deep_links";
import { onNetworkChange } from "#/platform/network";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { translate } from "#/toolkit/translations";
import { afterPicture } from "#/toolkit/use_first_picture";
import { refreshTripsAndFlights } from "#/trips/refresh/refresh_trips";
import { canCheckIn, hasFlown, nextFlightOf } from "#/trips/rules/trip_now";
import { syncMemberTrips } from "#/trips/store/member_trips_sync";
import type { Trip } from "#/trips/store/trip";
import { onTripsStored, readTrips } from "#/trips/store/trips_store";
import { beginCheckIn } from "./begin_check_in";
import { CheckInFormCtrl } from "./check_in_form_ctrl";
import type { CheckInRetrievalCtrl } from "./check_in_retrieval_ctrl";
import { showNewCheckInSheet } from "./new_check_in_sheet";

/** The check-in tab: which trips people can choose from, and where their choice leads. */
export class CheckInTabCtrl extends BaseCtrl {
  /** The stored trips that can be checked in now, by booking reference. */
  @observableRef accessor eligibleTrips: ReadonlyMap<string, Trip> = new Map();
  /**
   * The form for a booking that isn't among the trips. What people have typed is still there when they open its sheet again.
   */
  readonly #other = new CheckInFormCtrl();
  readonly #search = this.latestRun();
  #isSynced = false;

  constructor(
    readonly form: CheckInFormCtrl,
    readonly retrieval: CheckInRetrievalCtrl,
  ) {
    super();
  }

  override onStart(): void {
    this.own(onTripsStored(() => this.#findTrips()));
    this.own(onSignedOut(() => this.#other.clear()));
    this.watch(
      () => this.isInFront,
      (isInFront) => {
        if (isInFront) this.#comeToFront();
      },
    );
    if (this.isInFront) this.#comeToFront();
    this.own(onNetworkChange((isUp) => isUp && this.isInFront && this.#comeToFront()));
    void this.#findTrips();
    this.own(deepLinks.follow("check_in", (data) => this.#fillFromLink(data)));
  }

  onOptionChosen(): void {
    trackCheckInAction(this.form.referenceLabel, "/check_in");
  }

  async pickTrip(): Promise<void> {
    const chosen = await showOptionSheet({
      title: this.form.referenceLabel,
      items: [...this.eligibleTrips.keys(), ANOTHER],
      optionOf: (reference) => ({ id: reference, label: reference || translate("check_in_new_label") }),
      selected: this.form.reference || undefined,
      sheet: { height: 0.4, draggable: { from: 0.25, to: 1 } },
    });
    if (chosen === undefined) return;
    this.form.fill(chosen, this.eligibleTrips.get(chosen)?.lastName ?? "");
    if (chosen !== ANOTHER) return;
    this.retrieval.errorMessage = "";
    this.retrieval.errorCode = "";
    await this.openNewCheckIn();
  }

  /** Asks for a booking that isn't among the trips. */
  async openNewCheckIn(): Promise<void> {
    const form = this.#other;
    if (!(await showNewCheckInSheet({ form, retrieval: this.retrieval }))) return;
    this.form.fill(form.reference, form.lastName, form.firstName);
    form.clear();
    await this.send();
  }

  send(): Promise<void> {
    const { reference, lastName, firstName } = this.form;
    return beginCheckIn(reference, lastName.trim(), firstName.trim(), true);
  }

  /** The store and the airline are asked once people see the tab. */
  #comeToFront(): void {
    const stop = this.own(
      afterPicture(() => {
        stop();
        void this.#findTrips();
        if (!this.#isSynced) void this.#askForTrips().catch(reportFailure);
      }),
    );
  }

  /**
   * Asks the airline for the trips, since a flight may have been moved since the phone heard of it last. What fails is tried
   * again when people come back.
   */
  async #askForTrips(): Promise<void> {
    this.#isSynced = true;
    const { lastName } = SessionManager.profile;
    const hasAccountTrips = !lastName || (await syncMemberTrips(lastName));
    const coming = [...(await readTrips())].filter(([, trip]) => !hasFlown(trip));
    const options = { signal: this.signal, lastName: lastName ?? undefined };
    const failure = await refreshTripsAndFlights(new Map(coming), options);
    this.#isSynced = hasAccountTrips && failure === undefined;
    await this.#findTrips();
  }

  async #findTrips(): Promise<void> {
    const search = this.#search.start();
    const trips = [...(await readTrips())].filter(([, trip]) => isEligible(trip));
    // Fields in which people are typing don't become others.
    const isTyping = !this.eligibleTrips.size && !this.form.isEmpty;
    if (!search.aborted && !isTyping) this.eligibleTrips = new Map(trips);
  }

  #fillFromLink(data: string): void {
    const { pnrOrEticket, lastName } = readLinkData(data) ?? {};
    if (typeof pnrOrEticket === "string" && typeof lastName === "string")
      this.form.fill(pnrOrEticket, lastName);
  }
}

/** What stands for another booking among the references of the trips. */
const ANOTHER = "";

function isEligible(trip: Trip): boolean {
  const next = nextFlightOf(trip);
  return next !== undefined && trip.stateType !== "account-delete" && canCheckIn(next.direction);
}

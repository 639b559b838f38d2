import type { CheckInJourney } from "#/checkin/service/records/journeys";
import { type CountdownKeys, countdownText } from "#/core/dates/countdown_text";
import { parseApiDateTime } from "#/core/dates/date_texts";
import { translate } from "#/toolkit/translations";

/** Reasons for which another airline checks people in. */
const PARTNER_CODES = [600005, 600006];

export const isPartnerCode = (code: number): boolean => PARTNER_CODES.includes(code);

export const isPartnerJourney = ({ acceptanceEligibility }: CheckInJourney): boolean =>
  acceptanceEligibility?.ineligibleReasons.some(({ code }) => isPartnerCode(code)) === true;

export type CheckInWindowState =
  | { readonly kind: "blocked" | "closed" }
  | { readonly kind: "notYetOpen"; readonly opensAt: Date }
  | { readonly kind: "open"; readonly closesAt: Date };

const instantOf = (text: string | undefined): Date | undefined => parseApiDateTime(text);

const isAhead = (time: Date | undefined, now: number): time is Date =>
  time !== undefined && time.getTime() > now;

export function windowState(journey: CheckInJourney, now: number): CheckInWindowState {
  if (isPartnerJourney(journey)) return { kind: "blocked" };
  const { open, close } = journey.acceptanceEligibility?.checkInTimeWindow ?? {};
  const [opensAt, closesAt] = [instantOf(open), instantOf(close)];
  if (isAhead(opensAt, now)) return { kind: "notYetOpen", opensAt };
  return isAhead(closesAt, now) ? { kind: "open", closesAt } : { kind: "closed" };
}

/** Whether check-in has begun. It may have ended, too. */
export function hasWindowOpened({ acceptanceEligibility }: CheckInJourney, now: number): boolean {
  const opensAt = instantOf(acceptanceEligibility?.checkInTimeWindow?.open);
  return opensAt !== undefined && !isAhead(opensAt, now);
}

/** Whether the window hasn't closed, be it open yet or not. */
export const closesLater = (journey: CheckInJourney, now: number): boolean =>
  isAhead(instantOf(journey.acceptanceEligibility?.checkInTimeWindow?.close), now);

/** Whether the booking itself can be changed: until check-in closes, or until an earlier time of its own. */
export const canManageBooking = (journey: CheckInJourney, now: number): boolean => {
  const limit = instantOf(journey.journeyConfigurations?.manageBookingBefore);
  return closesLater(journey, now) && (!limit || isAhead(limit, now));
};

const SOON = 2 * 3_600_000;

export const countdownKeys = (event: "open" | "close"): CountdownKeys => ({
  days: `announce_check_in_${event}_days_hours_minutes`,
  hours: `announce_check_in_${event}_hours_minutes`,
  minutes: `announce_check_in_${event}_minutes`,
});

/** What the card says of the window, on a ground in this colour. Nothing where there is nothing to say. */
export function checkInWindowText(
  state: CheckInWindowState,
  now: number,
): { readonly colour: string; readonly text: string } | undefined {
  switch (state.kind) {
    case "blocked":
      return undefined;
    case "closed":
      return { colour: "semantic4.base", text: translate("check_in_journey_selection_check_in_closed") };
    case "notYetOpen":
      return {
        colour: "secondary2.light",
        text: countdownText(state.opensAt, countdownKeys("open"), now),
      };
    case "open":
      return {
        colour: state.closesAt.getTime() - SOON < now ? "semantic4.base" : "semantic3.base",
        text: countdownText(state.closesAt, countdownKeys("close"), now),
      };
  }
}

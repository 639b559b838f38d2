import type { PassengerPageConfig } from "#/booking/config/passenger_page_config";

/** A button that leads on from the passengers. */
export interface WayOn {
  /** The key of the button's text. */
  readonly label: string;
  /** The name by which the airline's reports know the button. */
  readonly trackedName: string;
  readonly leadsTo: "extras" | "trip summary" | "payment";
}

interface WaysOn {
  readonly main: WayOn;
  /** The button for those who don't want to see the extras. */
  readonly other?: WayOn;
}

export function waysOn({ skipToPaymentButton, tripSummaryPage }: PassengerPageConfig): WaysOn {
  const main = {
    label: "booking_pax_info_cta_continue",
    trackedName: "Continue",
    leadsTo: "extras",
  } as const;
  if (!skipToPaymentButton?.shouldDisplay) return { main };
  if (tripSummaryPage?.shouldDisplay)
    return {
      main,
      other: { label: "booking_pax_info_cta_skip", trackedName: "Skip to pay", leadsTo: "trip summary" },
    };
  return {
    main: { ...main, label: "booking_pax_info_cta_go_to_extras", trackedName: "Go to extras" },
    other: {
      label: "booking_pax_info_cta_review_and_pay",
      trackedName: "Review and pay",
      leadsTo: "payment",
    },
  };
}

import type * as v from "valibot";
import type { CartSummaryPageConfig } from "#/booking/config/cart_summary_page_config";
import type { ConfirmationPageConfig } from "#/booking/config/confirmation_page_config";
import type { ExtraServicePageConfig } from "#/booking/config/extra_service_page_config";
import type { FlightSelectionPageConfig } from "#/booking/config/flight_selection_page_config";
import type { PassengerPageConfig } from "#/booking/config/passenger_page_config";
import type { PaymentPageConfig } from "#/booking/config/payment_page_config";
import type { TripSummaryPageConfig } from "#/booking/config/trip_summary_page_config";
import type { Call } from "../core/call";
import { inLanguageOf } from "../home/local_content";
import { WEB_HOST } from "../hosts";
import { siteAt } from "../web/hosted_page";
import { bookingSwitches } from "./booking_switches";
import { siteOf } from "./site_address";

/** The configurations of the booking pages, or parts of them. */
export interface PageDocuments {
  readonly "flight-selection"?: v.InferInput<typeof FlightSelectionPageConfig>;
  readonly passenger?: v.InferInput<typeof PassengerPageConfig>;
  readonly "trip-summary"?: v.InferInput<typeof TripSummaryPageConfig>;
  readonly payment?: v.InferInput<typeof PaymentPageConfig>;
  readonly "extra-service"?: v.InferInput<typeof ExtraServicePageConfig>;
  readonly confirmation?: v.InferInput<typeof ConfirmationPageConfig>;
  readonly "cart-summary"?: v.InferInput<typeof CartSummaryPageConfig>;
}

/** Where the airline speaks of teenagers. */
export const UNITED_KINGDOM = ["LHR", "BHD", "GLA", "ABZ", "EDI", "NCL", "BHX", "MAN", "QQM"];

/** What the pages begin with: texts and pictures, and everything off that leads to a page still to come. */
export function firstDocuments(call: Call): PageDocuments {
  const site = siteOf(call);
  const say = inLanguageOf(call);
  const { topBanners } = call.memory(bookingSwitches);
  const loader = (page: string, picture: string) => ({
    shouldDisplay: true,
    attributes: {
      title: `booking_loader_${page}_title`,
      description: `booking_loader_${page}_description`,
      image: `${site}/pictures/${picture}.webp`,
    },
  });
  const pages = {
    cartSummaryPage: { attributes: { loader: loader("cart", "coast") } },
    passengerPage: { attributes: { loader: loader("passengers", "city") } },
    extraServicePage: { attributes: { loader: loader("extras", "mountains") } },
    tripSummaryPage: { attributes: { loader: loader("trip_summary", "coast") } },
    paymentPage: { attributes: { loader: loader("payment", "city") } },
    confirmationPage: { attributes: { loader: loader("confirmation", "mountains") } },
  };
  const banner = (placeholderId: string, picture: string, alt: string) => ({
    placeholderId,
    type: "image",
    alt,
    url: `${site}/pictures/${picture}.webp`,
    hyperlink: siteAt(call, WEB_HOST, `/offers/${placeholderId}`),
  });
  const summerFares = banner(
    "summer-fares",
    "coast",
    say(["Summer fares to the sea", "Tarifs d'été vers la mer"]),
  );
  const lounges = banner("lounges", "city", say(["Our lounges", "Nos salons"]));
  const pelora = banner(
    "pelora",
    "banners/pelora",
    say(["Earn Pelora points on every flight", "Gagnez des points Pelora à chaque vol"]),
  );
  const placeholderContent = {
    shouldDisplay: true,
    attributes: {
      ...(topBanners && { top: { attributes: { contents: [summerFares, lounges] } } }),
      bottom: { attributes: { contents: [pelora] } },
    },
  };
  const everywhere = (type: string) => ({ type, shouldDisplay: true, attributes: { airportCodes: [] } });
  const { cartSummaryPage, passengerPage, extraServicePage, tripSummaryPage, paymentPage, confirmationPage } =
    pages;

  return {
    "flight-selection": {
      cartSummaryPage,
      passengerPage,
      compareFareFeature: { isEnabled: false },
      modifySearchPanel: {
        isEnabled: false,
        inputFields: {
          ond: { isEditable: true },
          passenger: {
            isEditable: true,
            attributes: {
              paxTypes: [
                everywhere("ADT"),
                { type: "C15", shouldDisplay: true, attributes: { airportCodes: UNITED_KINGDOM } },
                everywhere("CHD"),
                everywhere("INF"),
              ],
            },
          },
          promoCode: { shouldDisplay: true, isEditable: true },
        },
      },
      placeholderContent,
    },
    passenger: {
      cartSummaryPage,
      extraServicePage,
      tripSummaryPage,
      paymentPage,
      placeholderContent,
    },
    "trip-summary": {
      paymentPage,
      placeholderContent,
      insuranceCommission: { attributes: { percentage: 10 } },
    },
    payment: { confirmationPage, header: { attributes: { shoppingCartIcon: { shouldDisplay: true } } } },
    "extra-service": {
      tripSummaryPage,
      paymentPage,
      placeholderContent,
      extraServices: {
        attributes: {
          categories: { attributes: { MEAL: { shouldDisplay: true, attributes: { quotaLimit: 1 } } } },
          categoryGroups: { attributes: { MEALS: { attributes: { combinedQuotaLimit: 2 } } } },
        },
      },
    },
    confirmation: { placeholderContent },
    "cart-summary": { extraServicePage, tripSummaryPage, paymentPage, placeholderContent },
  };
}

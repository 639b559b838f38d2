import * as v from "valibot";
import { ResponseDebugInfo } from "#/booking/model/debug_info";
import { optional, optionalFlag, optionalInteger, optionalList, optionalMap } from "#/core/records";
import {
  BookingPageHeaderConfig,
  LoaderPageSectionConfig,
  SectionSwitchConfig,
  SectionVisibilityConfig,
} from "./page_sections";

const anyObject = optionalMap(v.unknown());
const paymentMethod = { shouldDisplay: optionalFlag, attributes: anyObject };

/** The app reads "confirmationPage" and "header". All sections must be in order, or the answer can't be read. */
export const PaymentPageConfig = v.object({
  confirmationPage: optional(LoaderPageSectionConfig),
  creditCardFee: optional(SectionVisibilityConfig),
  header: optional(BookingPageHeaderConfig),
  insuranceDiscount: optional(
    v.object({
      shouldDisplay: optionalFlag,
      attributes: optional(v.object({ percentage: optionalInteger })),
    }),
  ),
  lateLogin: optional(SectionSwitchConfig),
  localisation: optionalMap(v.string()),
  mcp: optional(
    v.object({
      isEnabled: optionalFlag,
      attributes: optional(v.object({ hideCurrencies: optionalList(v.unknown()) })),
    }),
  ),
  paymentMethods: optional(
    v.object({
      attributes: optional(
        v.object({
          card: optional(v.object(paymentMethod)),
          amop: optional(
            v.object({
              shouldDisplay: optionalFlag,
              attributes: optional(v.object({ OnlineBanking: optional(v.object(paymentMethod)) })),
            }),
          ),
        }),
      ),
    }),
  ),
  placeholderContent: optional(v.object({ shouldDisplay: optionalFlag, attributes: anyObject })),
  paymentPage: optional(LoaderPageSectionConfig),
  timeToThink: optional(SectionVisibilityConfig),
  tokenizationCards: optional(SectionSwitchConfig),
  travelInsurance: optional(SectionVisibilityConfig),
  tripSummaryPage: optional(LoaderPageSectionConfig),
  bookingStepper: optional(SectionVisibilityConfig),
});
export type PaymentPageConfig = v.InferOutput<typeof PaymentPageConfig>;

export const PaymentPageConfigResponse = v.pipe(
  v.object({ data: optional(PaymentPageConfig), debug: optional(ResponseDebugInfo) }),
  v.transform(({ data }) => ({ data })),
);
export type PaymentPageConfigResponse = v.InferOutput<typeof PaymentPageConfigResponse>;

/** Whether the payment page shows the way back to the cart. */
export const paymentCartIconShown = (config: PaymentPageConfigResponse | undefined): boolean =>
  config?.data?.header?.attributes?.shoppingCartIcon?.shouldDisplay ?? false;

import type { BaggagePolicyResponse } from "#/booking/model/baggage_policies";
import type { ExtraServiceConfigResponse } from "#/booking/model/extra_service_config";
import type { FareAttributeData } from "#/booking/model/fare_attributes";
import type { FareConditionsResponse, RawFareConditionsResponse } from "#/booking/model/fare_conditions";
import type { InsuranceOffer } from "#/booking/model/insurance_offers";
import type { RulesetDictionary } from "#/booking/model/ruleset_dictionary";
import type { ServiceCatalogueResponse } from "#/booking/model/services_catalogue";
import type { PaymentPageConfigResponse } from "./payment_page_config";
import type { TripSummaryPageConfig } from "./trip_summary_page_config";

/** What a booking's state keeps of configurations, offers and conditions. */
declare module "#/booking/engine/booking_state" {
  interface BookingRecords {
    fareAttributes: FareAttributeData;
    rulesetDictionary: RulesetDictionary;
    extraServiceConfig: ExtraServiceConfigResponse;
    servicesCatalogue: ServiceCatalogueResponse;
    chosenInsuranceOffer: InsuranceOffer;
    paymentPageConfig: PaymentPageConfigResponse;
    /** Nothing when the airline's answer held none. */
    tripSummaryPageConfig: TripSummaryPageConfig | undefined;
    fareConditions: FareConditionsResponse;
    /** By the travellers and categories asked for. */
    rawFareConditions: ReadonlyMap<string, RawFareConditionsResponse>;
    baggagePolicies: BaggagePolicyResponse;
  }
}

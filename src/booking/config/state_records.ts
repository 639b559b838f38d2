import type { BaggagePolicyResponse } from "../model/baggage_policies";
import type { ExtraServiceConfigResponse } from "../model/extra_service_config";
import type { FareAttributeData } from "../model/fare_attributes";
import type { FareConditionsResponse, RawFareConditionsResponse } from "../model/fare_conditions";
import type { InsuranceOffer } from "../model/insurance_offers";
import type { RulesetDictionary } from "../model/ruleset_dictionary";
import type { ServiceCatalogueResponse } from "../model/services_catalogue";
import type { PaymentPageConfigResponse } from "./payment_page_config";
import type { TripSummaryPageConfig } from "./trip_summary_page_config";

/** What a booking's state keeps of configurations, offers and conditions. */
declare module "../engine/booking_state" {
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

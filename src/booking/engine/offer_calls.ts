import { McpOffersResponse } from "#/booking/model/currency_offers";
import { ExtraServiceConfigResponse } from "#/booking/model/extra_service_config";
import { InsuranceConfigResponse, InsuranceOffersResponse } from "#/booking/model/insurance_offers";
import { ServiceCatalogueResponse } from "#/booking/model/services_catalogue";
import type { BookingApiService } from "./booking_service";
import { EngineAddresses } from "./engine_addresses";
import { readById, readCall, readOrder } from "./read_call";

/** How the app shows services and insurances, whatever the order. */
export const fetchStaticExtraServiceConfig = readCall(
  EngineAddresses.extraServiceConfig,
  ExtraServiceConfigResponse,
);
export const fetchStaticInsuranceConfig = readCall(EngineAddresses.insuranceConfig, InsuranceConfigResponse);

/** All services that an order can still take. */
export const fetchServicesCatalogue = readOrder(EngineAddresses.servicesCatalogue, ServiceCatalogueResponse);

export const fetchInsuranceOffers = readById(EngineAddresses.insuranceOffers, InsuranceOffersResponse);

/** The currencies in which an order of this currency can be paid. */
export const fetchMcpCurrencyOffers = (
  service: BookingApiService,
  currencyCode: string,
  signal?: AbortSignal,
): Promise<McpOffersResponse> =>
  readCall(EngineAddresses.currencyOffers, McpOffersResponse, { query: { currencyCode } })(service, signal);

import type { McpOffersResponse } from "#/booking/model/currency_offers";
import type { ExtraServiceConfigResponse } from "#/booking/model/extra_service_config";
import type { InsuranceConfigResponse, InsuranceOffersResponse } from "#/booking/model/insurance_offers";
import type { ServiceCatalogueResponse } from "#/booking/model/services_catalogue";
import { Service } from "../core/service";
import { catalogueDictionaries, catalogueOf } from "./catalogue";
import { extrasDisplay } from "./extras_display";
import { decimalsOf, exchangeRate } from "./fares";
import { insuranceConfig, insuranceOffers } from "./insurances";
import { orderById, orderOf } from "./orders";
import { lowestSeatPrice } from "./seats";
import { dictionariesOf } from "./served_bounds";
import { needsSession } from "./sessions";
import { siteOf } from "./site_address";

export const service = new Service();

service.engine.get(
  "/booking/orders/:id/services-catalogue",
  async (call): Promise<ServiceCatalogueResponse> => {
    needsSession(call);
    const order = await orderOf(call, call.param("id"));
    const isEmpty = order.lastName.toUpperCase() === "UNSERVED";
    // Partners give away their seats themselves.
    const hasSeats = order.offers.some(({ journey }) =>
      journey.flights.some(({ operator }) => operator === "own"),
    );
    return {
      data: {
        services: isEmpty ? [] : catalogueOf(order),
        ...(hasSeats && { seatFamilies: lowestSeatPrice(order.offers) }),
      },
      dictionaries: catalogueDictionaries(order, call.language),
    };
  },
);

service.engine.get("/config/global/static/extra-service", (call): ExtraServiceConfigResponse => {
  call.needsClient();
  return { data: extrasDisplay(`${siteOf(call)}/pictures`) };
});

service.engine.get("/config/global/static/insurance", (call): InsuranceConfigResponse => {
  call.needsClient();
  return insuranceConfig(siteOf(call));
});

service.engine.get("/booking/orders/:id/insurance-offers", (call): InsuranceOffersResponse => {
  needsSession(call);
  const order = orderById(call, call.param("id"));
  return {
    data: { items: insuranceOffers(order) },
    dictionaries: dictionariesOf(order.offers, call.language),
  };
});

service.engine.get("/booking/mcp-offers", (call): McpOffersResponse => {
  needsSession(call);
  const from = String(call.query.currencyCode);
  const currencies = ["USD", "EUR", "GBP", "JPY", "KWD"].filter((code) => code !== from);
  const names = new Intl.DisplayNames(call.language, { type: "currency" });
  return {
    data: {
      offers: currencies.map((currencyCode) => ({
        currencyCode,
        conversionRate: exchangeRate(from, currencyCode),
      })),
    },
    dictionaries: {
      currency: Object.fromEntries(
        currencies.map((code) => [code, { name: names.of(code), decimalPlaces: decimalsOf(code) }]),
      ),
    },
  };
});

import { randomUUID } from "node:crypto";
import type { CartResponse, CreateCartResponse } from "#/booking/model/cart";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { noContent, Service } from "../core/service";
import { type Cart, cartOf, carts, offersOf, travelersOf } from "./carts";
import { offerId } from "./fares";
import { isSituation } from "./fares_specials";
import { cartNotes } from "./rulesets";
import { airBoundOf, dictionariesOf, priceFor, unitPricesFor } from "./served_bounds";
import { needsSession } from "./sessions";

export const service = new Service();

/** Last names that can't be saved, or, without a status, only with a warning. */
const TRAVELLER_TROUBLES: Readonly<Record<string, { readonly status?: number; readonly code: string }>> = {
  NAMESAKE: { code: "700152" },
  UNKNOWN: { code: "700388" },
  LATE: { status: 400, code: "700230" },
  GONE: { status: 400, code: "700315" },
  OUTDATED: { status: 400, code: "700316" },
  BROKEN: { status: 500, code: "600040" },
  SLOW: { status: 504, code: "504" },
};

service.engine.post("/booking/carts", (call): CreateCartResponse => {
  const { travelers = [], promotionCode } = needsSession(call);
  if (isSituation(promotionCode, "CARTNOID")) return { errors: [], warnings: [], data: {} };
  const types = (travelers as readonly { passengerTypeCode?: string }[]).map(
    (traveler) => traveler.passengerTypeCode,
  );
  const id = randomUUID();
  call.memory(carts).set(id, { id, travelers: travelersOf(types), offers: offersOf(boundIds(call.body())) });
  return { errors: [], warnings: [], data: { cartId: id } };
});

service.engine.get("/booking/carts/:id", (call): CartResponse => {
  const { promotionCode } = needsSession(call);
  const cart = cartOf(call, call.param("id"));
  const isRead = cart.isRead || !isSituation(promotionCode, "CARTUNREAD");
  cart.isRead = true;
  return isRead ? served(cart, call.language) : fail(400, "700120", "The cart can't be read, as asked for");
});

service.engine.patch("/booking/carts/:id", (call) => {
  changedCart(call, call.param("id")).offers = offersOf(boundIds(call.body()));
  return noContent();
});

service.engine.delete("/booking/carts/:id/air-offers/:offer", (call) => {
  const cart = changedCart(call, call.param("id"));
  if (call.param("offer") !== airOfferId(cart)) fail(404, "700101", "The cart has no such offer");
  cart.offers = [];
  return noContent();
});

service.engine.patch("/booking/carts/:id/travelers/:traveler", (call) => {
  needsSession(call);
  const cart = cartOf(call, call.param("id"));
  const id = call.param("traveler");
  const before =
    cart.travelers.find((traveler) => traveler.id === id) ?? fail(404, "700102", "No such traveller");
  const after = { ...merged(before, call.body()), id };
  const trouble = TRAVELLER_TROUBLES[after.name?.lastName?.toUpperCase() ?? ""];
  if (trouble?.status) fail(trouble.status, trouble.code, "The engine refuses, as this last name asks for");
  cart.travelers = cart.travelers.map((traveler) => (traveler === before ? after : traveler));
  const warnings = trouble ? [{ code: Number(trouble.code), message: "As this last name asks for" }] : [];
  call.answerHeader("correlation-id", randomUUID());
  return { errors: [], warnings, data: after };
});

/** What a change doesn't name stays, in each part of a traveller, too; what it names as empty is gone. */
function merged<Part extends object>(before: Part, change: object): Part {
  const after = { ...before } as Record<string, unknown>;
  for (const [name, value] of Object.entries(change)) {
    const isPart = value && typeof value === "object";
    const next = isPart ? merged((after[name] ?? {}) as object, value) : value;
    if (next === "" || (isPart && !Object.keys(next).length)) delete after[name];
    else after[name] = next;
  }
  return after as Part;
}

/** A cart whose flights are about to change. */
function changedCart(call: Call, id: string): Cart {
  const { promotionCode } = needsSession(call);
  if (isSituation(promotionCode, "CARTREFUSED"))
    fail(400, "700121", "The cart can't be changed, as asked for");
  const cart = cartOf(call, id);
  cart.isRead = false;
  return cart;
}

const boundIds = ({ airBoundIds = [] }: { airBoundIds?: readonly string[] }) => airBoundIds;

const airOfferId = (cart: Cart): string => `${cart.id}:${cart.offers.map(offerId).join(",")}`;

function served(cart: Cart, language: string): CartResponse {
  const { id, travelers, offers, contacts } = cart;
  const unitPrices = unitPricesFor(travelers, offers).map(({ travelerIds, price }) => ({
    travelerIds,
    prices: [price],
  }));
  const item = {
    prices: { unitPrices, totalPrices: [priceFor(travelers, offers)] },
    air: { bounds: offers.map((offer) => airBoundOf(offer)) },
  };
  return {
    data: {
      id,
      travelers: [...travelers],
      airOffers: offers.length ? [{ id: airOfferId(cart), offerItems: [item] }] : [],
      contacts,
    },
    dictionaries: dictionariesOf(offers, language),
    ...cartNotes,
  };
}

import { html } from "hono/html";
import type { BookingTraveler } from "#/booking/model/traveler";
import type { Call } from "../core/call";
import { Service } from "../core/service";
import { inLanguageOf, type Text } from "../home/local_content";
import { AIRLINE_DOMAIN, WEB_HOST } from "../hosts";
import type { Member } from "../member/members";
import { sumOf } from "../member/points";
import { bookings, nameOnTicket } from "../trips/bookings";
import { cardFields } from "../web/card_fields";
import { forTests, hostedPage, inScript } from "../web/hosted_page";
import { field, nameTraits } from "../web/page_parts";
import { travelersOf } from "./carts";
import { type Offer, offerId, offerOfId } from "./fares";
import { hasCabin, isForSale, journeysOn, offerOf } from "./fares_search";
import { dayText, journeyRow, routeText } from "./journey_rows";
import { fareName, fareTerms } from "./names";
import { namesOf, partyOf, pointsFor, pointsText, priceText } from "./web_prices";
import { buyOnSite } from "./web_purchases";
import {
  askedDirection,
  directionsOf,
  type Fields,
  isWithPoints,
  receivedFields,
  searchingMember,
  typesOf,
  webSearch,
} from "./web_searches";

export const service = new Service();
const site = service.host(WEB_HOST);

const TITLE: Text = ["Your flights", "Vos vols"];

/** The page that takes a search only leads on: nobody goes back to it. */
site.all("/booking/web", (call) => {
  const fields = receivedFields(call);
  Object.assign(call.memory(webSearch), { fields, bought: new Map() });
  // One kind of web booking is its own first page.
  if (fields.SO_SITE_ENABLE_ERR_REDIRECT) return flightsPage(call);
  const wait = inLanguageOf(call)(["We look for your flights …", "Nous cherchons vos vols…"]);
  return hostedPage(
    call,
    TITLE,
    html`<p><a href="/booking/web/flights">${wait}</a></p>
      <script>
        addEventListener("load", () => setTimeout(() => location.assign("/booking/web/flights"), 50));
      </script>`,
  );
});

/** One direction after the other, then who travels and the payment. */
site.get("/booking/web/flights", (call) => flightsPage(call));

function flightsPage(call: Call) {
  const { fields } = call.memory(webSearch);
  const directions = directionsOf(fields);
  const chosen = [call.query.chosen ?? []].flat().slice(0, directions.length);
  const say = inLanguageOf(call);
  if (!directions.length)
    return hostedPage(
      call,
      TITLE,
      html`<p>${say(["Choose in the app where you want to go.", "Choisissez votre trajet dans l'application."])}</p>
        ${closeButton(call)}`,
    );
  return chosen.length < directions.length
    ? choicePage(call, fields, chosen)
    : buyingPage(call, fields, chosen);
}

/** The flights of a day in the cabin searched for, with what everybody pays for them together. */
function choicePage(call: Call, fields: Fields, chosen: readonly string[]) {
  const say = inLanguageOf(call);
  const asked = askedDirection(fields, chosen.length, chosen);
  const [family] = asked.families;
  const offers = journeysOn(asked, asked.date)
    .filter(isForSale)
    .flatMap((journey) => (family && hasCabin(journey, family) ? offerOf(asked, journey, family) : []));
  const known = html`${chosen.map((id) => html`<input type="hidden" name="chosen" value="${id}" />`)}`;
  const none = say(["Nobody flies there on this day.", "Aucun vol ce jour-là."]);
  const route = routeText(call, asked.origin, asked.destination);
  return hostedPage(
    call,
    route ? [route, route] : TITLE,
    html`<p>${dayText(call, asked.date)}</p>
      <p>${[...partyOf(call, fields), say(CABINS[family?.cabin ?? "economy"])].join(", ")}</p>
      ${!offers.length && html`<p>${none}</p>`}
      ${offers.map(
        (offer) =>
          html`<form action="/booking/web/flights">
            <section>
              ${journeyRow(call, offer.journey)} ${known}
              <button name="chosen" value="${offerId(offer)}">${priceText(call, fields, [offer], offersOf(chosen))}</button>
            </section>
          </form>`,
      )}
      ${closeButton(call)} ${forTests(call, valueList(fields))}`,
  );
}

const CABINS: Readonly<Record<Offer["family"]["cabin"], Text>> = {
  economy: ["Economy", "Économique"],
  business: ["Business", "Affaires"],
  first: ["Business Suite", "Suite Affaires"],
};

/** The offers chosen, without those that have gone, such as a flight that has left since. */
const offersOf = (chosen: readonly string[]): readonly Offer[] =>
  chosen.map(offerOfId).filter((offer) => offer !== undefined);

function buyingPage(call: Call, fields: Fields, chosen: readonly string[]) {
  const say = inLanguageOf(call);
  const offers = offersOf(chosen);
  const member = searchingMember(call, fields);
  const balance = member && sumOf(member.movements, "pelora");
  const price = priceText(call, fields, offers);
  const lacksPoints = isWithPoints(fields) && (balance ?? 0) < pointsFor(fields, offers);
  const { firstName, lastName } = member?.profile ?? {};
  const people = namesOf(call, typesOf(fields)).map(
    (name, place) => html`<h2>${name}</h2>
      ${field(say(["First name", "Prénom"]), { name: "firstName", ...nameTraits(call), value: (!place && firstName) || "" })}
      ${field(say(["Last name", "Nom"]), { name: "lastName", ...nameTraits(call), value: (!place && lastName) || "" })}`,
  );
  return hostedPage(
    call,
    TITLE,
    html`${offers.map(
      ({ journey, family: { code } }) => html`<p>${dayText(call, journey.flights[0].date)}</p>
        ${journeyRow(call, journey)}
        ${!isWithPoints(fields) && html`<p><b>${fareName(call, code)}</b><br />${fareTerms(call, code).join(", ")}</p>`}`,
    )}
      <p class="amount">${price}</p>
      ${isWithPoints(fields) && html`<p>${balanceText(call, balance)}</p>`}
      ${
        lacksPoints
          ? balance !== undefined &&
            html`<p><b>${say(["That isn't enough for these flights.", "Ce n'est pas assez pour ces vols."])}</b></p>`
          : html`<form action="/booking/web/bought" method="post">
              ${chosen.map((id) => html`<input type="hidden" name="chosen" value="${id}" />`)} ${people}
              ${!isWithPoints(fields) && html`<h2>${say(["Payment", "Paiement"])}</h2>${cardFields(call)}`}
              <button>${say(["Buy these flights", "Acheter ces vols"])}</button>
            </form>`
      }
      ${closeButton(call)}`,
  );
}

const balanceText = (call: Call, balance: number | undefined): string =>
  balance === undefined
    ? inLanguageOf(call)([
        "Only members have points. Please sign in to the app again.",
        "Seuls les membres ont des points. Reconnectez-vous à l'application.",
      ])
    : inLanguageOf(call)([
        `You have ${pointsText(call, balance)}.`,
        `Vous avez ${pointsText(call, balance)}.`,
      ]);

interface Purchase {
  readonly chosen?: string | readonly string[];
  readonly firstName?: string | readonly string[];
  readonly lastName?: string | readonly string[];
}

/** The booking is there at once, and the page hands it to the app. Whoever sends the same again doesn't buy twice. */
site.post("/booking/web/bought", (call) => {
  const search = call.memory(webSearch);
  const { chosen = [], firstName = [], lastName = [] } = call.body<Purchase>();
  const offers = offersOf([chosen].flat());
  const [firstNames, lastNames] = [[firstName].flat(), [lastName].flat()];
  const travelers = travelersOf(typesOf(search.fields)).map((traveler, place) => ({
    ...traveler,
    name: { firstName: nameOnTicket(firstNames[place]), lastName: nameOnTicket(lastNames[place]) },
  })) as readonly BookingTraveler[];
  const member = searchingMember(call, search.fields);
  const points = isWithPoints(search.fields) ? pointsFor(search.fields, offers) : 0;
  const balance = member ? sumOf(member.movements, "pelora") : 0;
  const sent = JSON.stringify(call.received.body);
  const bought = search.bought.get(sent);
  if (bought) return boughtPage(call, bought, member);
  const isNamed = travelers.every(({ name }) => name?.firstName && name.lastName);
  if (!offers[0] || !isForSale(offers[0].journey)) return flightsPage(call);
  if (!isNamed || points > balance) return buyingPage(call, search.fields, [chosen].flat());
  const reference = buyOnSite(call, { offers, travelers, member, points });
  search.bought.set(sent, reference);
  return boughtPage(call, reference, member);
});

function boughtPage(call: Call, reference: string, member: Member | undefined) {
  const { travellers = [], bookedAt = 0 } = call.memory(bookings).get(reference) ?? {};
  const say = inLanguageOf(call);
  const order = {
    id: reference,
    creationDateTime: new Date(bookedAt).toISOString(),
    travelers: travellers.map(({ firstName, lastName, type }, place) => ({
      id: `T${place + 1}`,
      passengerTypeCode: type,
      names: [{ firstName, lastName }],
    })),
    isGroupBooking: false,
  };
  // By this cookie, the app knows that points have been spent.
  const cookie = `milesCount=${member && sumOf(member.movements, "pelora")}; path=/; domain=${AIRLINE_DOMAIN}`;
  return hostedPage(
    call,
    [`Thank you, ${travellers[0]?.firstName}`, `Merci, ${travellers[0]?.firstName}`],
    html`<p>${say(["Your booking reference is", "Votre référence de réservation est"])} <b id="reference">${reference}</b>.</p>
      ${closeButton(call)}
      <script>
        ${member && isWithPoints(call.memory(webSearch).fields) && html`document.cookie = ${inScript(cookie)};`}
        callApp("sendRefxTripData", JSON.stringify({ pageTripData: ${inScript(order)} }));
      </script>`,
  );
}

const closeButton = (call: Call) =>
  html`<p><button onclick="callApp('closeWebview')">${inLanguageOf(call)(["Back to the app", "Retour à l'application"])}</button></p>`;

/** Testers also see what the app has sent along, except what nobody may read. */
const valueList = (values: Fields) => html`<ul>
  ${Object.entries(values).map(
    ([name, value]) => html`<li><b>${name}</b>: ${/TOKEN|PASSWORD/.test(name) && value ? "•••" : value}</li>`,
  )}
</ul>`;

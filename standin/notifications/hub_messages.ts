import { siteOf } from "../booking/site_address";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { fliesNonStop, flightOffer, homeAirport } from "../home/flight_offers";
import { inLanguageOf, type Text } from "../home/local_content";
import { WEB_HOST } from "../hosts";
import { memberOf } from "../member/members";
import type { PointsMovement } from "../member/points";
import { airportNames } from "../timetable/airport_names";
import { bookings } from "../trips/bookings";
import { siteAt } from "../web/hosted_page";

/** A message as the hub lists it. */
export interface HubMessage {
  readonly id: string;
  readonly mId: string;
  readonly dId: string;
  readonly title: string;
  readonly content: string;
  readonly createdDate: string;
  readonly status: number;
  readonly [field: string]: unknown;
}

type Say = ReturnType<typeof inLanguageOf>;

interface Example {
  readonly title: Text;
  readonly content: Text;
  readonly status?: number;
  /** What has happened, such as a flight. Without it, a message is known by its place. */
  readonly about?: string;
  readonly [field: string]: unknown;
}

const DAY = 86_400_000;

/** A time as messages say when they expire. */
const withoutMilliseconds = (time: number): string => new Date(time).toISOString().replace(/\.\d+/, "");

/** A week in Lisbon, and one elsewhere for those who live there or would have to change on their way. */
const weeks = {
  LIS: {
    title: ["A week in Lisbon", "Une semaine à Lisbonne"],
    content: [
      "Tiled houses, yellow trams, and the sea at the end of the line. We fly there every day.",
      "Des maisons carrelées, des trams jaunes et la mer au terminus. Il y a un vol tous les jours.",
    ],
  },
  QVZ: {
    title: ["A week in Kelvara", "Une semaine à Kelvara"],
    content: [
      "A castle above the harbour, and fish from the grill below it. We fly there every day.",
      "Un château au-dessus du port, et du poisson grillé à ses pieds. Il y a un vol tous les jours.",
    ],
  },
} satisfies Record<string, Example>;

/** Messages that everybody gets who has the app, also before they have booked anything. */
function forAll(call: Call): readonly Example[] {
  const say = inLanguageOf(call);
  const home = homeAirport(call);
  const away = home && !fliesNonStop(home, "LIS") ? "QVZ" : "LIS";
  return [
    {
      title: ["Check in from your sofa", "Enregistrez-vous depuis votre canapé"],
      content: [
        "From 48 hours before your flight, a few taps are enough. Your boarding pass then stays on your phone, also without a network.",
        "Dès 48 heures avant votre vol, quelques gestes suffisent. Votre carte d'embarquement reste ensuite sur votre téléphone, même sans réseau.",
      ],
      category: "Flight",
      cta1Type: "navigate",
      cta1Action: "/my_trips",
      cta1Label: say(["My trips", "Mes voyages"]),
    },
    {
      ...weeks[away],
      category: "Promos",
      mediaAttachmentUrl: `${siteOf(call)}/pictures/coast.webp`,
      cta1Type: "navigate",
      cta1Action: flightOffer(call, [away]).link,
      cta1Label: say(["Find a flight", "Trouver un vol"]),
    },
    {
      title: ["Welcome aboard", "Bienvenue à bord"],
      content: [
        "Here you find all that we write to you.",
        "Vous trouverez ici tout ce que nous vous écrivons.",
      ],
      status: 2,
    },
  ];
}

/** What has happened to this member: their newest points for a flight, and that they can check in. */
function forMember(call: Call, member: string): readonly Example[] {
  const { movements } = memberOf(call.browser, member);
  const earned = movements.find(({ flight, type }) => flight && type === "pelora");
  const say = inLanguageOf(call);
  return [...(earned ? [pointsMessage(earned, say)] : []), ...openCheckIns(call, member)];
}

const pointsMessage = (
  { title: [way, wayInFrench], points, at, flight = "" }: PointsMovement,
  say: Say,
): Example => ({
  about: `points-${flight}`,
  title: [
    `${points.toLocaleString("en-GB")} points have come`,
    `${points.toLocaleString("fr-FR")} points sont arrivés`,
  ],
  content: [`For your flight: ${way}.`, `Pour votre vol : ${wayInFrench}.`],
  createdDate: new Date(at).toISOString(),
  category: "Loyalty",
  cta1Type: "navigate",
  cta1Action: "/transaction",
  cta1Label: say(["My points", "Mes points"]),
});

/** Messages that people can check in: one for each direction of their bookings, for as long as they can. */
function openCheckIns(call: Call, member: string): readonly Example[] {
  const say = inLanguageOf(call);
  return [...call.memory(bookings).values()]
    .filter((booking) => booking.member === member && !booking.heldUntil && !booking.isGone)
    .flatMap(({ reference, bounds, bookedAt }) =>
      bounds.map((flights, place) => ({ about: `check-in-${reference}-${place + 1}`, flights, bookedAt })),
    )
    .flatMap(({ about, flights, bookedAt }): Example[] => {
      const [first, last] = [flights[0]?.flight.departure, flights.at(-1)?.flight.arrival];
      if (!first || !last) return [];
      const [opens, closes] = [first.at - 2 * DAY, first.at - 90 * 60_000];
      if (Date.now() < opens || Date.now() > closes) return [];
      const [from, to] = [first, last].map(({ airport }) => [
        airportNames(airport, "en").city,
        airportNames(airport, "fr").city,
      ]);
      const leaves = (locale: string) =>
        new Date(`${first.clock}Z`).toLocaleString(locale, {
          weekday: "long",
          day: "numeric",
          month: "long",
          hour: "2-digit",
          minute: "2-digit",
          timeZone: "UTC",
        });
      return [
        {
          about,
          title: [`Check in for ${to?.[0]}`, `Enregistrez-vous pour ${to?.[1]}`],
          content: [
            `You leave ${from?.[0]} on ${leaves("en-GB")}.`,
            `Vous quittez ${from?.[1]} le ${leaves("fr-FR")}.`,
          ],
          createdDate: new Date(Math.max(opens, bookedAt)).toISOString(),
          // Phones keep what is no longer listed, but not what has expired.
          expireOn: withoutMilliseconds(flights.some(({ change }) => change) ? opens : closes),
          category: "Flight",
          cta1Type: "navigate",
          cta1Action: "/my_trips",
          cta1Label: say(["My trips", "Mes voyages"]),
        },
      ];
    });
}

/** Messages for who looks for trouble. */
function forTests(call: Call): readonly Example[] {
  const page = (path: string) => siteAt(call, WEB_HOST, path);
  const say = inLanguageOf(call);
  return [
    {
      title: ["A night in the old town", "Une nuit dans la vieille ville"],
      content: ["Two nights for the price of one.", "Deux nuits pour le prix d'une."],
      htmlContent: `<p>${say([
        "Two nights for the price of <b>one</b>.",
        "Deux nuits pour le prix d'<b>une</b>.",
      ])}</p><script>window.messageRan = true</script><img src=x onerror='window.messageRan = true'>`,
      category: "Promos",
      cta1Type: "website",
      cta1Action: page("/offers/hotels"),
      cta1Label: say(["Find a hotel", "Trouver un hôtel"]),
      scopeId: "hotels",
    },
    {
      title: ["Boarding begins", "L'embarquement commence"],
      content: [
        "Please come to gate B14 within minutes.",
        "Rendez-vous à la porte B14 dans quelques minutes.",
      ],
      category: "Flight",
      expireOn: withoutMilliseconds(Date.now() + 3 * 60_000),
    },
    {
      title: ["How was your flight?", "Comment s'est passé votre vol ?"],
      content: ["Tell us in two minutes.", "Dites-le-nous en deux minutes."],
      category: "Others",
      cta1Type: "browser",
      cta1Action: page("/survey"),
      cta1Label: say(["Begin", "Commencer"]),
    },
    {
      title: ["Deleted elsewhere", "Supprimé ailleurs"],
      content: ["Nobody should see this.", "Personne ne devrait voir ceci."],
      status: 0,
    },
  ];
}

const categories = ["Flight", "Promos", "Loyalty", "Others"];

/** A message that nobody has written by hand, so that there is something to scroll. */
const filler = (place: number): Example => ({
  title: [`News of day ${place}`, `Nouvelles du jour ${place}`],
  content: ["This and that.", "De choses et d'autres."],
  category: categories[place % categories.length],
  status: place % 3 ? 2 : 1,
});

/** How many messages a long list has: all kinds, and more than the hub hands out at once. */
const MOST = 60;

/** When somebody first looked. Messages get older from then on, as everywhere. */
const firstLook = slot(() => ({ at: Date.now() }));

/** All messages, the newest first. Each keeps its id for as long as the airline stands. */
export function hubMessages(call: Call, member: string | undefined, isLong: boolean): HubMessage[] {
  const say = inLanguageOf(call);
  const ofPhone = forAll(call);
  const ofMember = member ? forMember(call, member) : [];
  const known = [...ofPhone, ...(member && isLong ? forTests(call) : [])];
  const fillers =
    member && isLong
      ? Array.from({ length: MOST - known.length - ofMember.length }, (_, day) => filler(day + 1))
      : [];
  const owner = (place: number) => (place < ofPhone.length ? "phone" : member);
  // Nothing has come to a phone before the app was on it.
  const ageOf = (place: number) => 7 * 60_000 + place * (place < ofPhone.length ? 60_000 : DAY / 3);
  // What comes and goes stands last: each message keeps its own id, or a new one would count as read or deleted.
  const all = [...known, ...fillers, ...ofMember];
  const listed = all.map(({ title, content, status = 1, about, ...others }, place) => ({
    id: `${owner(place)}-${about ?? place}`,
    mId: `${owner(place)}-m${about ?? place}`,
    dId: `d${about ?? place}`,
    title: say(title),
    content: say(content),
    createdDate: new Date(call.memory(firstLook).at - ageOf(place)).toISOString(),
    status,
    ...others,
  }));
  return listed.sort((one, other) => Date.parse(other.createdDate) - Date.parse(one.createdDate));
}

/** A message that the desk puts on the list. */
export const newHubMessage = (call: Call): HubMessage => ({
  id: "new",
  mId: "new-m",
  dId: "new-d",
  title: inLanguageOf(call)(["Something new", "Du nouveau"]),
  content: inLanguageOf(call)(["It has just come.", "C'est tout frais."]),
  category: "Others",
  createdDate: new Date().toISOString(),
  status: 1,
});

import { siteOf } from "../booking/site_address";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { inLanguageOf, type Text } from "../home/local_content";
import { WEB_HOST } from "../hosts";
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

interface Example {
  readonly title: Text;
  readonly content: Text;
  readonly status?: number;
  readonly [field: string]: unknown;
}

const DAY = 86_400_000;

/** Without milliseconds, as messages say when they expire. */
const inMinutes = (minutes: number): string =>
  new Date(Date.now() + minutes * 60_000).toISOString().replace(/\.\d+/, "");

/** Everybody has the first three, and a member the first five. */
function examples(call: Call): readonly Example[] {
  const page = (path: string) => siteAt(call, WEB_HOST, path);
  const say = inLanguageOf(call);
  return [
    {
      title: ["Your gate has changed", "Votre porte a changé"],
      content: [
        "ZQ52 to London now leaves from gate B14.",
        "Le ZQ52 pour Londres part désormais de la porte B14.",
      ],
      category: "Flight",
      cta1Type: "navigate",
      cta1Action: "/my_trips",
      cta1Label: say(["My trips", "Mes voyages"]),
    },
    {
      title: ["Winter sun from £119", "Le soleil d'hiver dès 129 €"],
      content: [
        "Swap the umbrella for a parasol: the Canary Islands are four hours away. Book until Sunday, travel until the end of March, and take a bag along at no extra cost.",
        "Troquez le parapluie pour un parasol : les Canaries sont à quatre heures. Réservez avant dimanche, voyagez jusqu'à fin mars et emportez un bagage sans supplément.",
      ],
      category: "Promos",
      mediaAttachmentUrl: `${siteOf(call)}/pictures/coast.webp`,
      cta1Type: "bookaflight",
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
    {
      title: ["2,400 points have come", "2 400 points sont arrivés"],
      content: ["For your flight from Kelvara to Paris.", "Pour votre vol de Kelvara à Paris."],
      category: "Loyalty",
      cta1Type: "navigate",
      cta1Action: "/transaction",
      cta1Label: say(["My points", "Mes points"]),
    },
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
      expireOn: inMinutes(3),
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

/** What nobody has written by hand, so that there is something to scroll. */
const filler = (place: number): Example => ({
  title: [`News of day ${place}`, `Nouvelles du jour ${place}`],
  content: ["This and that.", "De choses et d'autres."],
  category: categories[place % categories.length],
  status: place % 3 ? 2 : 1,
});

/** These go to everybody who has the app. */
const OF_PHONE = 3;
const OF_MEMBER = 5;
/** For who looks for trouble: all kinds, and more than the hub hands out at once. */
const MOST = 60;

/** Messages get older, as everywhere. */
const firstLook = slot(() => ({ at: Date.now() }));

/** The newest first. Each message keeps its id for as long as the airline stands. */
export function hubMessages(call: Call, member: string | undefined, isLong: boolean): HubMessage[] {
  const say = inLanguageOf(call);
  const known = examples(call);
  const fillers = Array.from({ length: MOST - known.length }, (_, place) => filler(place + 1));
  const count = member ? (isLong ? MOST : OF_MEMBER) : OF_PHONE;
  const listed = [...known, ...fillers].slice(0, count);
  const owner = (place: number) => (place < OF_PHONE ? "phone" : member);
  return listed.map(({ title, content, status = 1, ...others }, place) => ({
    id: `${owner(place)}-${place}`,
    mId: `${owner(place)}-m${place}`,
    dId: `d${place}`,
    title: say(title),
    content: say(content),
    createdDate: new Date(call.memory(firstLook).at - (place * DAY) / 3 - 7 * 60_000).toISOString(),
    status,
    ...others,
  }));
}

/** One that the desk puts on the list. */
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

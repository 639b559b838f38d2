import { html } from "hono/html";
import type {
  ImportantNotice,
  ImportantNoticeResponse,
} from "../../src/pages/home/notices/important_notices";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { WEB_HOST } from "../hosts";
import { hostedPage, siteAt } from "../web/hosted_page";
import { cityOf, homeAirport } from "./flight_offers";
import { homeSwitches } from "./home_switches";
import { countryOf, inLanguageOf } from "./local_content";

export const service = new Service();

const DAY = 86_400_000;
const daysFromNow = (days: number) => new Date(Date.now() + days * DAY).toISOString();

/** A notice, and what people can do about it. */
interface Notice extends ImportantNotice {
  readonly advice: string;
}

function currentNotices(call: Call): readonly Notice[] {
  const say = inLanguageOf(call);
  const home = homeAirport(call);
  const city = cityOf(call, home);
  return [
    ...(home
      ? [
          {
            category: say(["Fog", "Brouillard"]),
            message: say([
              `Flights from ${city} may be late today. Please look at your trip before you leave.`,
              `Retards possibles aujourd'hui (${city}). Consultez votre voyage avant de partir.`,
            ]),
            advice: say([
              "If your flight changes, we tell you in the app, and you choose another one free of charge.",
              "Si votre vol change, nous vous le disons dans l'application, et vous en choisissez un autre sans frais.",
            ]),
          },
        ]
      : []),
    {
      category: say(["Baggage", "Bagages"]),
      message: say(["Power banks belong in the cabin.", "Les batteries externes voyagent en cabine."]),
      advice: say([
        "Take them out of your case before you hand it in. We can't carry a case with one inside.",
        "Retirez-les de votre valise avant de la déposer. Nous ne transportons pas de valise qui en contient.",
      ]),
    },
    {
      category: say(["Lounge", "Salon"]),
      message: say(["Closed in Nice until March.", "Fermé à Nice jusqu'en mars."]),
      advice: say([
        "If you have added a visit to your booking, we pay it back.",
        "Si vous avez ajouté une visite à votre réservation, nous la remboursons.",
      ]),
    },
  ];
}

/** What disturbs journeys, and one notice that is over. */
service.gateway.get("/api/zq/mobile-app/notices/important", (call): ImportantNoticeResponse => {
  const { notices } = call.memory(homeSwitches);
  const count = { none: 0, one: 1, three: 3, "one without dates": 2 }[notices];
  const shown = currentNotices(call)
    .slice(0, count)
    .map(({ advice: _advice, ...notice }, place) => ({
      display: {
        type: "notice",
        ...notice,
        readmoreUrl: siteAt(call, WEB_HOST, `/notices/${place + 1}?country=${countryOf(call)}`),
        ...((notices !== "one without dates" || place > 0) && {
          startDate: daysFromNow(-1),
          endDate: daysFromNow(2),
        }),
      },
    }));
  const over = {
    display: {
      category: "Snow",
      message: "It's over.",
      startDate: daysFromNow(-9),
      endDate: daysFromNow(-7),
    },
  };
  return {
    config: { type: "notice", name: "home", durationSecond: "5" },
    infoContent: [over, ...shown],
  };
});

/** A notice in full, with what people can do. */
service.host(WEB_HOST).get("/notices/:number", (call) => {
  const notice = currentNotices(call)[Number(call.param("number")) - 1] ?? fail(404, "404", "No such notice");
  const name = notice.category ?? "";
  return hostedPage(
    call,
    [name, name],
    html`<p>${notice.message}</p>
      <p>${notice.advice}</p>`,
  );
});

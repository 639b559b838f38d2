import type { PointsTransaction, PointsTransactionResponse } from "#/member/session/points_activities";
import { Service } from "../core/service";
import { callingMember } from "./caller";
import type { Member } from "./members";

const YEARS = 3;
/** One every nine days. */
const IN_A_YEAR = 40;

const titles = {
  pelora: [
    ["London to Lisbon", 1250],
    ["Hotel Miradouro, Lisbon", 480],
    ["Points used: London to Nice", -12_000],
    ["Corvessa card purchases", 2130],
    ["Car hire, Nice airport", 350],
  ],
  elite: [
    ["London to Lisbon", 900],
    ["Lisbon to London", 900],
    ["London to Singapore", 6500],
  ],
} as const;

const DAY = 86_400_000;

/** The newest come first. */
function activitiesOf({ profile }: Member, type: keyof typeof titles): PointsTransaction[] {
  const ways = titles[type];
  const count = profile.PREF_AIR_FREQ_MILES_1_1 === "0" ? 0 : YEARS * IN_A_YEAR;
  return Array.from({ length: count }, (_, place) => {
    const [title, points] = ways[place % ways.length] as (typeof ways)[number];
    return {
      id: `${profile.PREF_AIR_FREQ_NUMBER_1_1}-${type}-${count - place}`,
      title,
      transactionDate: new Date(Date.now() - (place * 9 + 2) * DAY).toISOString(),
      transactionType: points < 0 ? "Redemption" : "Accrual",
      points: String(points),
      status: "Completed",
      pointsType: type,
    };
  });
}

export const service = new Service();

service.gateway.get(
  "/api/rest/mobileservices/member/points/activities",
  async (call): Promise<PointsTransactionResponse> => {
    const member = await callingMember(call);
    const { pointsType, limit, paginationToken, year } = call.query as Record<string, string | undefined>;
    const activities = activitiesOf(member, pointsType === "elite" ? "elite" : "pelora").filter(
      ({ transactionDate }) => !year || transactionDate?.startsWith(year),
    );
    const start = Number(paginationToken ?? 0);
    const end = start + Number(limit ?? 20);
    return {
      data: {
        items: activities.slice(start, end),
        paginationToken: end < activities.length ? String(end) : null,
      },
    };
  },
);

service.gateway.get("/api/rest/mobileservices/member/travelpass/status", async (call) => {
  const { profile } = await callingMember(call);
  const isActive = profile.ffTier === "GOLD" || profile.ffTier === "PLAT";
  return { data: { isActive, totalActive: isActive ? 2 : 0 } };
});

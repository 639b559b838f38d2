import type { PointsTransactionResponse } from "#/member/session/points_activities";
import { Service } from "../core/service";
import { inLanguageOf, type Text } from "../home/local_content";
import { callingMember } from "./members";

export const service = new Service();

service.gateway.get(
  "/api/rest/mobileservices/member/points/activities",
  async (call): Promise<PointsTransactionResponse> => {
    const { id, profile, movements } = await callingMember(call);
    const say = inLanguageOf(call);
    const { pointsType, limit, paginationToken, year } = call.query as Record<string, string | undefined>;
    const activities = movements
      .filter(({ type }) => type === (pointsType === "elite" ? "elite" : "pelora"))
      .map(({ title, at, type, points }, place, { length }) => ({
        id: `${profile.USER_ID}-${type}-${length - place}`,
        title: say(title),
        transactionDate: new Date(at).toISOString(),
        transactionType: points < 0 ? "Redemption" : "Accrual",
        points: String(points),
        status: "Completed",
        pointsType: type,
      }))
      .filter(({ transactionDate }) => !year || transactionDate.startsWith(year));
    if (id === "cases" && pointsType !== "elite" && !year) {
      // The unconfirmed points stand between two months, or the second half of one would begin like another.
      const monthEnd = activities.findIndex(
        ({ transactionDate: date }) => date.slice(0, 7) !== activities[0]?.transactionDate.slice(0, 7),
      );
      activities.splice(monthEnd < 0 ? activities.length : monthEnd, 0, {
        ...unconfirmed,
        title: say(UNCONFIRMED),
      });
    }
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

const UNCONFIRMED: Text = ["Car hire, to be confirmed", "Location de voiture, à confirmer"];

/** Points of which nobody knows yet when they count. */
const unconfirmed = {
  id: "unconfirmed",
  transactionDate: "pending",
  transactionType: "Accrual",
  points: "120",
  status: "Pending",
  pointsType: "pelora" as const,
};

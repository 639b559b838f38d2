import { afterEach, expect, test, vi } from "vitest";
import { firstMembers } from "./first_members";
import { pointsFields } from "./points";

afterEach(() => vi.useRealTimers());

test.each(["2027-01-01T00:10", "2027-10-31T23:50", "2028-02-29T12:00", "2028-12-31T23:50"])(
  "whoever signs in on %s has earned what the profile says",
  (now) => {
    vi.useFakeTimers({ toFake: ["Date"], now: new Date(now) });
    const members = new Map(firstMembers().map((member) => [member.id, member]));
    const pointsOf = (id: string) => pointsFields(members.get(id)?.movements ?? []);
    expect(["gold", "silver", "companion"].map((id) => pointsOf(id).eliteMiles)).toEqual(["71", "38", "0"]);
    expect(pointsOf("no-tier")).toMatchObject({ award: "0", peloraExpiryPoints: [] });
    const { award, peloraExpiryPoints } = pointsOf("platinum");
    const expiring = peloraExpiryPoints?.map(({ expiringPeloraMiles }) => Number(expiringPeloraMiles)) ?? [];
    expect(expiring).toHaveLength(12);
    expect(Math.min(...expiring)).toBeGreaterThan(0);
    expect(expiring.reduce((sum, points) => sum + points)).toBeLessThan(Number(award));
  },
);

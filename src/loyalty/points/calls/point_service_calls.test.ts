import { expect, test } from "vitest";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";
import { fetchPointsTransactions, getPointServiceCatalogue } from "./point_service_calls";

const SERVICE = "/api/rest/mobileservices/member/points/*";

const readings = [
  [
    "offers",
    () => getPointServiceCatalogue({ slug: "buy-points" }),
    { code: "A" },
    { rates: [{ currency: 7 }] },
  ],
  ["orders", () => fetchPointsTransactions(""), { id: "A" }, { id: 7 }],
] as const;

test.each(readings)(
  "silence isn't taken for %s, nor does one hide the others",
  async (_, read, good, bad) => {
    expect(await silentAnswersTaken(SERVICE, read)).toEqual([]);
    const readAnswerWith = async (...items: object[]) => {
      await desk.arrange({ path: SERVICE, once: true, body: { data: { items } } });
      return (await read()).data.items;
    };
    expect(await readAnswerWith(good, bad, good)).toEqual([good, good]);
    await expect(readAnswerWith(bad)).rejects.toMatchObject({ tag: "format" });
  },
);

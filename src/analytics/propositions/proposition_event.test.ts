import * as v from "valibot";
import { expect, test } from "vitest";
import { propositionXdm } from "./proposition_event";
import { TargetScopeProposition } from "./target_proposition";

const propositions = (...list: object[]) => list.map((item) => v.parse(TargetScopeProposition, item));

const sent = (kind: "impression" | "click", ...list: object[]) => {
  const xdm = JSON.parse(JSON.stringify(propositionXdm(propositions(...list), kind, {})));
  return xdm._experience.decisioning.propositions;
};

test("several propositions count as one", () => {
  const details = {
    correlationID: "C",
    activity: { id: "7" },
    characteristics: { eventToken: "E", clickToken: "T" },
  };
  expect(
    sent("impression", { id: "", scopeId: "S1" }, { id: "A", scopeId: "S2", scopeDetails: details }),
  ).toEqual([
    {
      id: "A",
      scope: "S1",
      scopeDetails: {
        scopeId: "S1",
        decisionProvider: null,
        activity: { id: "7" },
        characteristics: { displayToken: "E" },
        correlationID: "C",
      },
    },
  ]);
});

test.each([
  [{ scopeDetails: { characteristics: { displayToken: "D", clickToken: "T" } } }, { clickToken: "T" }],
  [{ scopeDetails: {} }, { clickToken: null }],
  [{}, undefined],
])("a click on %j tells %j", (proposition, characteristics) => {
  expect(sent("click", proposition)[0].scopeDetails.characteristics).toEqual(characteristics);
});

import { observer } from "mobx-react-lite";
import { useState } from "react";
import { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { installBookingState } from "#/booking/engine/current_booking";
import type { RuleAction } from "#/booking/model/debug_info";
import type { Ruleset, RulesetCondition } from "#/booking/model/ruleset_dictionary";
import { buildEntryAirportIndex } from "#/travel/airports/airports";
import { DebugPanelLauncher } from "./debug_panel_launcher";
import { RulesetHistoryCard } from "./rulesets/ruleset_history_card";

const MANY = 60;

const action: RuleAction = {
  actionType: "CONFIGURE_COMPONENT",
  components: [{ component: "timeToThink", properties: [{ property: "shouldDisplay", value: "true" }] }],
};

const longNotice: RulesetCondition = {
  conditionType: "single",
  conditionOperator: "AND",
  operand: {
    lhs: { tag: "VARIABLE", value: "daysToDeparture" },
    operator: "GT",
    rhs: { tag: "CONSTANT", value: "14" },
  },
};

const ruleset = (name: string): Ruleset => ({
  name,
  rules: {
    rule: {
      name: "Only with long notice",
      overview: [
        {
          type: "condition",
          conditions: [longNotice, { conditionType: "group", conditions: [longNotice] }],
          success: [{ type: "action", actions: [action] }],
        },
      ],
    },
  },
});

const executed = (rulesetId: string) => ({
  rulesetId,
  isApplied: true,
  executedRules: [{ ruleId: "rule", actions: [action] }],
});

/** A booking that many rules have shaped. Its panel opens by the round button. */
function installBooking(): void {
  const ids = Array.from({ length: MANY }, (_, place) => `Ruleset ${place + 1}`);
  const booking = new BookingStateDataProvider({
    entryPage: "/gallery",
    appTraceId: "gallery",
    trace: false,
    sessionToken: undefined,
    initialisationData: undefined,
    entryRequest: { search: {} },
    fareAttributes: undefined,
    entryAirports: buildEntryAirportIndex(undefined),
    rulesetDictionary: {
      operators: { GT: ">" },
      rulesets: Object.fromEntries(ids.map((id) => [id, ruleset(id)])),
    },
  });
  booking.setExecutedRulesets(ids.map(executed));
  installBookingState(booking);
}

export default observer(function DebugPanelGallery() {
  useState(installBooking);
  return (
    <>
      <DebugPanelLauncher />
      <RulesetHistoryCard
        executed={executed("")}
        definition={ruleset("Fares on hold")}
        operators={{ GT: ">" }}
      />
    </>
  );
});

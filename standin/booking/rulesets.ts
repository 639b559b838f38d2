import type { ExecutedRuleset, ResponseDebugInfo, RuleAction } from "#/booking/model/debug_info";
import type { RulesetCondition, RulesetDictionary, RulesetRule } from "#/booking/model/ruleset_dictionary";

const compare = (
  value: string,
  operator: string,
  to: string,
  conditionOperator = "AND",
): RulesetCondition => ({
  conditionType: "single",
  conditionOperator,
  operand: { lhs: { tag: "VARIABLE", value }, operator, rhs: { tag: "CONSTANT", value: to } },
});

const group = (conditionOperator: string, ...conditions: RulesetCondition[]): RulesetCondition => ({
  conditionType: "group",
  conditionOperator,
  conditions,
});

const show = (component: string, value = "true"): RuleAction => ({
  actionType: "CONFIGURE_COMPONENT",
  components: [{ component, properties: [{ property: "shouldDisplay", value }] }],
});

const act = (...actions: RuleAction[]): RulesetRule => ({ type: "action", actions });

const familyActions: RuleAction[] = [
  show("familyBanner"),
  { actionType: "SET_VARIABLE", variables: [{ variable: "isFamily", value: "true" }] },
  { actionType: "REPLACE_TEXT", replacements: [{ replace: "travellers", with: "family" }] },
  { actionType: "FILL_PLACEHOLDER", placeholders: [{ position: "header", contents: "Travelling together" }] },
];

/** What the engine's rules are called and do. */
export const rulesetDictionary: RulesetDictionary = {
  operators: { EQ: "=", IN: "is one of", GT: ">" },
  rulesets: {
    "hold-fares": {
      name: "Fares on hold",
      rules: {
        "long-notice": {
          name: "Only with long notice",
          overview: [
            {
              type: "condition",
              conditions: [compare("daysToDeparture", "GT", "14")],
              success: [act(show("timeToThink"))],
            },
          ],
        },
      },
    },
    families: {
      name: "Families",
      rules: {
        greeting: {
          name: "Families are greeted",
          overview: [
            {
              type: "condition",
              conditions: [
                compare("children", "GT", "0", ""),
                compare("adults", "GT", "0"),
                group(
                  "AND",
                  compare("cabin", "EQ", "ECONOMY", ""),
                  group("OR", compare("origin", "EQ", "QVZ", ""), compare("market", "IN", "GB, FR", "OR")),
                ),
              ],
              success: [
                act(...familyActions),
                {
                  type: "condition",
                  conditions: [compare("infants", "GT", "0", "")],
                  success: [act(show("bassinetHint"))],
                },
              ],
              failed: [act(show("familyBanner", "false"))],
            },
          ],
        },
      },
    },
    "quiet-season": {
      name: "Quiet season",
      rules: {
        offers: {
          name: "Offers between the holidays",
          overview: [{ type: "condition", conditions: [compare("month", "IN", "2, 11", "")] }],
        },
      },
    },
  },
};

const familyNotes: ExecutedRuleset = {
  rulesetId: "families",
  isApplied: true,
  executedRules: [
    {
      ruleId: "greeting",
      variables: [{ property: "isFamily", value: { current: "true" } }],
      actions: familyActions,
    },
  ],
};

const holdNotes: ExecutedRuleset = {
  rulesetId: "hold-fares",
  isApplied: true,
  executedRules: [{ ruleId: "long-notice", actions: [show("timeToThink")] }],
};

const notes = (...rulesets: ExecutedRuleset[]): { readonly debug: ResponseDebugInfo } => ({
  debug: { adminRules: { rulesets } },
});

/** Which rules have shaped an answer. One of them is missing in the dictionary, as happens to the airline. */
export const cartNotes = notes(familyNotes, { rulesetId: "retired-rules", isApplied: true });
export const pageNotes = notes(holdNotes, { rulesetId: "quiet-season", isApplied: false });

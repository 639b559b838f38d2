import * as v from "valibot";
import { optional, optionalFlag, optionalList, optionalText } from "#/core/records";

/** A thing that a rule does. It is written the same whether it is planned or done. */
export const RuleAction = v.object({
  actionType: optionalText,
  components: optionalList(
    v.object({
      component: optionalText,
      properties: optionalList(v.object({ property: optionalText, value: optionalText })),
    }),
  ),
  replacements: optionalList(v.object({ replace: optionalText, with: optionalText })),
  variables: optionalList(v.object({ variable: optionalText, value: optionalText })),
  placeholders: optionalList(v.object({ position: optionalText, contents: optionalText })),
});
export type RuleAction = v.InferOutput<typeof RuleAction>;

const ExecutedRule = v.object({
  ruleId: optionalText,
  variables: optionalList(
    v.object({ property: optionalText, value: optional(v.object({ current: optionalText })) }),
  ),
  actions: optionalList(RuleAction),
});

/** All that one set of the engine's rules did to an answer. */
export const ExecutedRuleset = v.object({
  rulesetId: optionalText,
  isApplied: optionalFlag,
  executedRules: optionalList(ExecutedRule),
});
export type ExecutedRuleset = v.InferOutput<typeof ExecutedRuleset>;

/** The part of an answer that only developers read. */
export const ResponseDebugInfo = v.object({
  adminRules: optional(v.object({ rulesets: optionalList(ExecutedRuleset) })),
});
export type ResponseDebugInfo = v.InferOutput<typeof ResponseDebugInfo>;

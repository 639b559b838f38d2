import * as v from "valibot";
import { optional, optionalList, optionalText } from "#/core/records";
import { answerData } from "./answer_data";
import { RuleAction } from "./debug_info";
import { readableMap } from "./readable_map";

// The engine's own rules, as the developers' panel shows them. The app evaluates none.

const OperandSide = v.object({ tag: optionalText, value: optionalText });

/** A comparison, or a group of conditions. */
export interface RulesetCondition {
  /** The kind of condition: "single" or "group". */
  readonly conditionType?: string | undefined;
  readonly conditionOperator?: string | undefined;
  readonly operand?: RulesetOperand | undefined;
  readonly conditions?: RulesetCondition[] | undefined;
}

export const RulesetOperand = v.object({
  lhs: optional(OperandSide),
  rhs: optional(OperandSide),
  operator: optionalText,
});
export type RulesetOperand = v.InferOutput<typeof RulesetOperand>;

export const RulesetCondition: v.GenericSchema<unknown, RulesetCondition> = v.object({
  conditionType: optionalText,
  conditionOperator: optionalText,
  operand: optional(RulesetOperand),
  conditions: optionalList(v.lazy(() => RulesetCondition)),
});

/** A step of a rule's decision tree: a test with its two branches, or actions. */
export interface RulesetRule {
  /** The kind of step: "condition" or "action". */
  readonly type?: string | undefined;
  readonly conditions?: RulesetCondition[] | undefined;
  readonly success?: RulesetRule[] | undefined;
  readonly failed?: RulesetRule[] | undefined;
  readonly actions?: RuleAction[] | undefined;
}

const steps = optionalList(v.lazy((): v.GenericSchema<unknown, RulesetRule> => RulesetRule));

export const RulesetRule: v.GenericSchema<unknown, RulesetRule> = v.object({
  type: optionalText,
  conditions: optionalList(RulesetCondition),
  success: steps,
  failed: steps,
  actions: optionalList(RuleAction),
});

export const Ruleset = v.object({
  name: optionalText,
  /** The rules by their ids. */
  rules: readableMap(v.object({ name: optionalText, overview: optionalList(RulesetRule) })),
});
export type Ruleset = v.InferOutput<typeof Ruleset>;

export const RulesetDictionary = v.object({
  /** The signs to show for operators, by their codes. */
  operators: readableMap(
    v.pipe(
      v.unknown(),
      v.transform((text) => String(text ?? "")),
    ),
  ),
  /** The rulesets by their ids. */
  rulesets: readableMap(Ruleset),
});
export type RulesetDictionary = v.InferOutput<typeof RulesetDictionary>;

export const RulesetDictionaryResponse = v.object({ data: answerData(RulesetDictionary) });
export type RulesetDictionaryResponse = v.InferOutput<typeof RulesetDictionaryResponse>;

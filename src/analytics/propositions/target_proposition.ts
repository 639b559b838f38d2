import * as v from "valibot";
import { optional, optionalList } from "#/core/records";

/** A text that is written even when there is none. */
const text = v.nullish(v.string(), null);
const idOnly = v.object({ id: text });

const TargetScopeDetails = v.object({
  decisionProvider: text,
  activity: optional(idOnly),
  experience: optional(idOnly),
  strategies: optionalList(v.object({ step: text, algorithmID: text, trafficType: text })),
  characteristics: optional(
    v.object({ eventToken: text, stateToken: text, displayToken: text, clickToken: text }),
  ),
  correlationID: text,
});

/** A decision to show something to this visitor. It comes with what is shown, and reports count it by its tokens. */
export const TargetScopeProposition = v.object({
  id: text,
  scopeId: text,
  scopeDetails: optional(TargetScopeDetails),
});
export type TargetScopeProposition = v.InferOutput<typeof TargetScopeProposition>;

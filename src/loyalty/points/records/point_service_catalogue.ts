import * as v from "valibot";
import { mainListOrEmpty, optional, optionalInteger, optionalText, wholeList } from "#/core/records";
import { answerWithPage } from "#/loyalty/answer_with";

const PointServiceRate = v.object({
  currency: optionalText,
  /** The price of one point, as decimal numbers. "original" was asked before a promotion. */
  unitPrice: optional(v.object({ current: optionalText, original: optionalText })),
});

export const PointServiceCatalogueItem = v.object({
  code: optionalText,
  sku: optionalText,
  /** The prices, of which only the first one counts. Without it, the second would become the price. */
  rates: wholeList(PointServiceRate),
  pointOperation: optional(v.object({ category: optionalText, code: optionalText, type: optionalText })),
  valueRange: optional(
    v.object({ maximum: optionalInteger, minimum: optionalInteger, steps: optionalInteger }),
  ),
  /** How long the points hold, in months. */
  validity: optional(v.object({ current: optionalInteger, original: optionalInteger })),
  eligibility: optional(v.object({ tierPoints: v.object({ minimum: optionalInteger }) })),
});
export type PointServiceCatalogueItem = v.InferOutput<typeof PointServiceCatalogueItem>;

export const PointServiceCatalogueResponse = answerWithPage(
  v.object({
    items: mainListOrEmpty(PointServiceCatalogueItem),
    marketing: optional(v.object({ banner: optionalText, tnc: optionalText })),
  }),
);
export type PointServiceCatalogueResponse = v.InferOutput<typeof PointServiceCatalogueResponse>;

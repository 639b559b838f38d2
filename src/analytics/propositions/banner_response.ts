import * as v from "valibot";
import { JsonObject, mainList, optional, optionalInteger, optionalList, optionalText } from "#/core/records";
import { TargetScopeProposition } from "./target_proposition";

const BannerAction = v.object({
  /** How the banner opens: "manual", "auto" or "auto_no_close". */
  type: optionalText,
  durationSeconds: optionalInteger,
  /** How often a day the banner may open by itself. */
  frequency: optionalInteger,
});

export const BannerDisplay = v.object({
  scopeId: optionalText,
  bannerId: optionalText,
  pageTitle: optionalText,
  bannerUrl: optionalText,
  primaryMessage: optionalText,
  secondaryMessage: optionalText,
  targetUrl: optionalText,
  ctaText: optionalText,
  videoUrl: optionalText,
  action: optional(BannerAction),
});
export type BannerDisplay = v.InferOutput<typeof BannerDisplay>;

/** What a banner shows. One that shows nothing is left out, or people would see an empty place. */
const BannerContent = v.pipe(
  v.object({
    display: optional(BannerDisplay),
    targetDetails: optional(JsonObject),
    scopeId: optionalText,
  }),
  v.check(({ display = {} }) => Object.values(display).some((value) => value !== undefined)),
);
export type BannerContent = v.InferOutput<typeof BannerContent>;

const BannerConfig = v.object({
  type: optionalText,
  name: optionalText,
  template: optionalText,
  /** How long each banner stays, as an ISO 8601 duration. */
  duration: optionalText,
});

/** Banners chosen for this visitor, and the decisions behind them. */
export const BannerResponse = v.object({
  config: optional(BannerConfig),
  contents: optional(mainList(BannerContent)),
  targetDetails: optional(JsonObject),
  scopes: optionalList(TargetScopeProposition),
});
export type BannerResponse = v.InferOutput<typeof BannerResponse>;

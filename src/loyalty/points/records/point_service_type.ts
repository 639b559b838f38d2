import { enumeration, type ValueOf } from "#/toolkit/enumeration";

/** What members can do with points, in the order in which they choose from it. The airline's reports know these names. */
export const PointServiceType = enumeration(
  "PointServiceType",
  "tierPurchase",
  "buyPeloraPoints",
  "giftPeloraPoints",
  "extendPoints",
  "reactivatePeloraPoints",
  "peloraTransferPoints",
);
export type PointServiceType = ValueOf<typeof PointServiceType>;

import { findText } from "#/toolkit/translations";

/**
 * The name of a card as people read it, such as "your Visa card" for "VI". Nothing for a vendor that the airline has no name
 * for.
 */
export const cardName = (vendorCode: string | undefined): string | undefined =>
  vendorCode && findText(`check_in_vendor_${vendorCode.toLowerCase()}`);

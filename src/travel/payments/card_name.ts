import { findText } from "#/toolkit/translations";

/** "your Visa card" for "VI". Nothing for a vendor that the airline has no name for. */
export const cardName = (vendorCode: string | undefined): string | undefined =>
  vendorCode && findText(`check_in_vendor_${vendorCode.toLowerCase()}`);

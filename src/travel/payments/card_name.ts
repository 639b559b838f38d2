import { findText } from "#/toolkit/translations";

/** What people call a card of this vendor: "your Visa card" for "VI". Nothing for a vendor that the airline has no name for. */
export const cardName = (vendorCode: string | undefined): string | undefined =>
  vendorCode && findText(`check_in_vendor_${vendorCode.toLowerCase()}`);

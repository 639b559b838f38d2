import type { VoucherCatalogueItem } from "./records/voucher_catalogue";
import { htmlToPlainText } from "./rules/voucher_texts";

/** What lists show of a voucher, whichever version of the service it comes from. */
export interface VoucherCard {
  readonly name: string;
  readonly text: string;
  /** The web address of the picture, empty without one. */
  readonly picture: string;
  readonly price: string;
  /** The price before a reduction. */
  readonly priceBefore?: string | undefined;
}

export const toVoucherCard = (item: VoucherCatalogueItem): VoucherCard => ({
  name: item.name ?? "",
  text: htmlToPlainText(item.description),
  picture: item.thumbnailImage ?? "",
  price: item.price?.fullDisplay ?? "",
  priceBefore: item.oriPrice?.fullDisplay,
});

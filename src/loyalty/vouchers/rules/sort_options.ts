export interface VoucherSortOption {
  /** The order as the service knows it. The usual order has no name. */
  readonly value: string;
  /** The key of the order's label. */
  readonly key: string;
}

export const voucherSortOptions: readonly VoucherSortOption[] = [
  { value: "", key: "zq_voucher_revamp_sort_popular_label" },
  { value: "points", key: "zq_voucher_revamp_sort_price_label" },
  { value: "-created_at", key: "zq_voucher_revamp_sort_recent_label" },
];

/** The orders for the first version of the service, which has another word for the price. */
export const earlierSortOptions: readonly VoucherSortOption[] = [
  { value: "", key: "zq_voucher_sort_popular_label" },
  { value: "price", key: "zq_voucher_sort_price_label" },
  { value: "-created_at", key: "zq_voucher_sort_recent_label" },
];

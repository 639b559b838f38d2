export interface VoucherSortOption {
  /** As the service knows it. The usual order has none. */
  readonly value: string;
  /** Of its label. */
  readonly key: string;
}

export const voucherSortOptions: readonly VoucherSortOption[] = [
  { value: "", key: "zq_voucher_revamp_sort_popular_label" },
  { value: "points", key: "zq_voucher_revamp_sort_price_label" },
  { value: "-created_at", key: "zq_voucher_revamp_sort_recent_label" },
];

/** The first version of the service has another word for the price. */
export const earlierSortOptions: readonly VoucherSortOption[] = [
  { value: "", key: "zq_voucher_sort_popular_label" },
  { value: "price", key: "zq_voucher_sort_price_label" },
  { value: "-created_at", key: "zq_voucher_sort_recent_label" },
];

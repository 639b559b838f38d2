import type { PointServiceType } from "#/loyalty/points/records/point_service_type";

/** What tells one service from another, as long as it takes no rule of its own. */
export interface PointServiceDescription {
  /** The name of the service in addresses. */
  readonly slug: string;
  readonly label: string;
  /** The path of the terms, below the airline's web site. */
  readonly terms: string;
  /** The beginning of the keys of its headers. `texts` begins the keys of its other texts. */
  readonly headers: string;
  readonly texts: string;
  /** The key of what members read who are kept out, where it begins differently. */
  readonly alert?: string;
  /** What is counted, and the title of the sheet in which people type how many. */
  readonly unit: string;
  readonly inputTitle: string;
  /** The code by which the airline keeps a member out. */
  readonly refusal?: string;
  /** Whether the offer stays the same, whatever the member has paid for before. */
  readonly keepsOffer?: true;
}

const DOCUMENTS = "/content/dam/kvr/pelora/vtx/tnc";

const peloraPoints = {
  unit: "point_services_pelora_point_label",
  inputTitle: "point_services_bottom_sheet_input_pelora_points_title",
} as const;

export const pointServices: Readonly<Record<PointServiceType, PointServiceDescription>> = {
  tierPurchase: {
    slug: "buy-tier-points",
    label: "point_services_tier_purchase",
    terms: `${DOCUMENTS}/Pelora-Tier-Purchase-TNC.pdf`,
    headers: "point_services_tier_purchase_header",
    texts: "point_services_tier_purchase",
    unit: "point_services_tier_purchase_slider_points_label",
    inputTitle: "point_services_bottom_sheet_input_elite_points_title",
  },
  buyPeloraPoints: {
    slug: "buy-points",
    label: "point_services_buy_pelora_points",
    terms: `${DOCUMENTS}/Pelora-Buy-Points-TNC.pdf`,
    headers: "point_services_buy_pelora_points_header",
    texts: "point_services_buy_pelora",
    keepsOffer: true,
    ...peloraPoints,
  },
  giftPeloraPoints: {
    slug: "gift-points",
    label: "point_services_gift_pelora_points",
    terms: `${DOCUMENTS}/Pelora-Gift-Points-TNC.pdf`,
    headers: "point_services_gift_points_header",
    texts: "point_services_gift_points",
    keepsOffer: true,
    ...peloraPoints,
  },
  extendPoints: {
    slug: "extend-points",
    label: "point_services_extend_pelora_points",
    terms: `${DOCUMENTS}/Pelora-Extend-Points-TNC.pdf`,
    headers: "point_services_extend_points_header",
    texts: "point_services_extend_points",
    refusal: "400010",
    ...peloraPoints,
  },
  reactivatePeloraPoints: {
    slug: "reactivate-points",
    label: "point_services_reactivate_pelora_points",
    terms: `${DOCUMENTS}/Pelora-Reactivate-Points-TNC.pdf`,
    headers: "point_services_reactivate_points_header",
    texts: "point_services_reactivate_points",
    refusal: "400010",
    ...peloraPoints,
  },
  peloraTransferPoints: {
    slug: "transfer-points",
    label: "point_services_pelora_transfer_points",
    terms: "/content/dam/kvr/pelora/pelora_portal/Nominee_relation_form/Pelora-Transfer-Points-TnC.pdf",
    headers: "point_services_pelora_transfer_points_header",
    texts: "point_services_pelora_transfer_points",
    alert: "point_services_pelora_transfer_alert",
    refusal: "400010",
    ...peloraPoints,
  },
};

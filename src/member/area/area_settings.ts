import { settings } from "#/core/settings";

/** Where the member area's pictures and offers come from. */
export const areaSettings = {
  /** The site that has the pictures of the members' cards. */
  cardPictures: import.meta.env.AIRLINE_CARD_PICTURES ?? settings.hosts.site,
  benefitPictures: import.meta.env.AIRLINE_BENEFIT_PICTURES ?? settings.hosts.site,
  /** The shop that sells flight passes. It isn't one of the airline's own sites. */
  groupShop:
    import.meta.env.AIRLINE_GROUP_SHOP ?? location.origin.replace("//app.talvora.", "//shop.pelora."),
  shopCampaign: import.meta.env.AIRLINE_SHOP_CAMPAIGN ?? "member_area",
  /** The programme's prepaid card in the phone's own store. Without it, nobody is sent there. */
  prepaidCardApp: import.meta.env.AIRLINE_PREPAID_CARD_APP ?? "",
} as const satisfies Record<string, string>;

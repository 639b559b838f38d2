import { fillPath } from "#/core/addresses";
import { settings } from "#/core/settings";

/** The site of partners. At a desk, the stand-in plays a stranger's site for whoever isn't the airline. */
const partnerSite = location.origin.replace(/\/\/app\.[^.:]+/, "//www.partner");

/** Where the trains have their check-in. */
export const RAIL_CHECK_IN: string = import.meta.env.AIRLINE_RAIL_CHECK_IN ?? `${partnerSite}/rail/check-in`;

/** What else may not be taken on board. */
export const BAGGAGE_RESTRICTIONS: string =
  import.meta.env.AIRLINE_BAGGAGE_RESTRICTIONS ??
  `${partnerSite}/${settings.homeCountry}/en/travel-info/baggage/additional-restrictions.html?empty`;

const DANGEROUS_GOODS: string =
  import.meta.env.AIRLINE_DANGEROUS_GOODS ?? `${partnerSite}/redirect/dangerous-goods/{0}`;

/** The code of the partner with rules of its own for dangerous goods. Who flies with it agrees to them, too. */
export const DANGEROUS_GOODS_PARTNER = "QR";

/** The rules of a partner, by the code of the airline. */
export const dangerousGoodsPage = (airline: string): string => fillPath(DANGEROUS_GOODS, airline);

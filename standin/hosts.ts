/** All sites of the airline lie below this name and share its cookies. */
export const AIRLINE_DOMAIN = "talvora.localhost";

/**
 * The name under which the app is open. Chromium and Firefox lead every name below "localhost" to this machine and
 * treat it as secure.
 */
export const APP_HOST = `app.${AIRLINE_DOMAIN}`;

/** The airline's web site, its sign-in, payment and help pages, who checks travel documents for it, and a site that isn't the airline's. */
export const WEB_HOST = `www.${AIRLINE_DOMAIN}`;
export const LOGIN_HOST = `login.${AIRLINE_DOMAIN}`;
export const PAY_HOST = `pay.${AIRLINE_DOMAIN}`;
export const HELP_HOST = `help.${AIRLINE_DOMAIN}`;
export const TRAVEL_HOST = `travel.${AIRLINE_DOMAIN}`;
export const PARTNER_HOST = "www.partner.localhost";
/** The programme's own shop. It isn't one of the airline's sites either. */
export const SHOP_HOST = "shop.pelora.localhost";

/** All sites of the airline lie below this name and share its cookies. */
export const AIRLINE_DOMAIN = "talvora.localhost";

/**
 * The name under which the app is open. Chromium and Firefox lead every name below "localhost" to this machine and
 * treat it as secure.
 */
export const APP_HOST = `app.${AIRLINE_DOMAIN}`;

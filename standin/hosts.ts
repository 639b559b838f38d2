/**
 * The names under which the app and the airline's sites are open. Chromium and Firefox lead every name below
 * "localhost" to this machine and treat it as secure.
 */
export const APP_HOST = "app.talvora.localhost";

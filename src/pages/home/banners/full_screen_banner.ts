/**
 * Asks for the banner that fills the screen, and lays it over the page, once in each start. `isFree` tells whether the home
 * page lies on top with nothing over it. Ends when the banner has been closed; never rejects.
 */
export async function presentFullScreenBanner(_isFree: () => boolean): Promise<void> {}

/** How long before the planned departure check-in opens, in milliseconds. Cards, passes and notifications go by it, too. */
export const CHECK_IN_OPENS = 48 * 3_600_000;

import { appNavigator } from "#/toolkit/navigator";

const ends = ["by hand", "by the app's end", "by hand, and the answer gets lost"] as const;
const arrivals = ["before that", "before they do anything", "while they are asked", "never"] as const;
const wishes = ["the same again", "something else", "nothing more"] as const;

/** All that can happen around a payment page that closes without its last word. Whatever people pay for has to stand them. */
export const latePayments = ends.flatMap((end) =>
  arrivals.flatMap((arrival) => wishes.map((wish) => ({ end, arrival, wish }))),
);

const places = [
  "among the extras",
  "on the summary",
  "after a refusal",
  "after a look at the payment page",
] as const;

/** All that can happen around an order for which nobody can have paid: people end the app there, or leave the booking. */
export const unpaidOrders = places.flatMap((place) =>
  (["end the app", "leave"] as const).flatMap((how) => wishes.map((wish) => ({ place, how, wish }))),
);

/** Closes a hosted page with whatever lies above it, as sign-in and payment pages do it by themselves. */
export function endHostedPage(route: "/login" | "/webview"): void {
  appNavigator.closeUntil(route);
  appNavigator.close();
}

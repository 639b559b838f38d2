import * as v from "valibot";
import { isAwaited, isUnanswered, type Money, type MoneyEvent } from "./order_money";

/**
 * Where people have an order, and when the airline gets it back if nobody has paid:
 *
 * | Place       | Means                                                         | It goes back                             |
 * | ----------- | ------------------------------------------------------------- | ---------------------------------------- |
 * | `"booking"` | They are booking it                                           | Never                                    |
 * | `"trips"`   | "My trips" has it, and says for how long the airline keeps it | Never: the airline drops it by itself    |
 * | `"lost"`    | It has gone with the app, or with the member's session        | After 15 minutes, if "My trips" lacks it |
 * | `"left"`    | They don't want it any more                                   | Once no money can be on its way          |
 *
 * Only its member can tell whether "My trips" has what went with their session.
 */
export const Place = v.picklist(["booking", "trips", "lost", "left"]);
type Place = v.InferOutput<typeof Place>;

/**
 * What people have read last of the money for an order, and said to that:
 *
 * | Reading                   | Means                                                                       |
 * | ------------------------- | --------------------------------------------------------------------------- |
 * | `"nobody knows"`          | The airline gives no answer. They read later how it has ended               |
 * | `"it may arrive"`         | The money may still arrive, and they go on                                  |
 * | `"they may pay for both"` | Nobody knows whether it is paid, and they pay for another trip all the same |
 * | `"they may pay twice"`    | Nobody knows, and they pay once more for this one                           |
 * | `"it is paid"`            | If the tickets are late, they read later that these have come               |
 * | `"all"`                   | It is paid, and they know where to find their trip: nothing is left to say  |
 */
type Reading =
  "nobody knows" | "it may arrive" | "they may pay for both" | "they may pay twice" | "it is paid" | "all";

export interface People {
  readonly place: Place;
  readonly hasRead?: Reading | undefined;
}

export const hasReadNews = ({ hasRead }: People): boolean => hasRead === "it is paid" || hasRead === "all";

/**
 * Whether people have read that nobody knows whether the order is paid, and make another one beside it, or open its payment
 * page again.
 */
export const hasLetGo = ({ hasRead }: People): boolean =>
  hasRead === "they may pay for both" || hasRead === "they may pay twice";

/**
 * What people want and have read once something has happened to the money. Money that arrives is news, and so are the tickets for
 * those who have read that they are late.
 */
export function peopleAfter(people: People, event: MoneyEvent, money: Money): People {
  const { place, hasRead } = people;
  switch (event) {
    case "silence":
      return isAwaited(money) && !hasLetGo(people) ? { place, hasRead: "nobody knows" } : people;
    // Whoever comes back from the payment page without having paid there is asked anew, but not told anew.
    case "opened":
      return { place: "booking", hasRead: hasRead && "it may arrive" };
    // Other money may arrive, of which they haven't read.
    case "unclear":
    case "rest":
      return { place };
    case "paid":
    case "confirmed":
      return hasRead === "it is paid" && isUnanswered(money) ? { place } : people;
    default:
      return people;
  }
}

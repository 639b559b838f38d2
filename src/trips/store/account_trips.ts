import * as v from "valibot";
import { localEntry } from "#/core/store/local_entry";

/** Whether the coming trips of the member's account have come since the sign-in: the app may have ended, or the call failed. */
export const accountTripsCame = localEntry("member", "account_trips_came", v.boolean());

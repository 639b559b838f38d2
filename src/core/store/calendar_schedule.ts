import * as v from "valibot";
import { localEntry } from "./local_entry";

/** Whether people want to be asked to put new trips into the phone's calendar. */
export const calendarSchedule = localEntry("phone", "calendar_schedule", v.boolean());

import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { chance } from "../timetable/chance";

/** The airline's office that has a booking under way. Each has its own, so that no payment goes to that of another. */
export const officeOf = (reference: string): string =>
  `QVZZQ${Math.floor(chance(`office ${reference}`) * 9000) + 1000}`;

/** Answers of check-in name the office, and payments do. */
export function answerFromOffice(call: Call, reference: string): void {
  call.answerHeader("client-office-id", officeOf(reference));
}

/** Refuses a payment for another office. After a payment that has failed, the app names none. */
export function refuseOtherOffice(call: Call, reference: string): void {
  const office = officeOf(reference);
  if ((call.header("client-office-id") || office) !== office)
    fail(400, "600090", "The payment isn't booked to the office that has this booking");
}

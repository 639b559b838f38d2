import type { Call } from "../core/call";
import { bookingSwitches } from "./booking_switches";
import type { PageDocuments } from "./page_documents";

/** The pages that lead to the payment. */
export default (call: Call): PageDocuments => {
  const tripSummaryPage = { shouldDisplay: call.memory(bookingSwitches).tripSummaryBeforePayment };
  return {
    passenger: { tripSummaryPage },
    "cart-summary": { tripSummaryPage },
    "extra-service": { tripSummaryPage },
    "trip-summary": { travelInsurance: { shouldDisplay: true }, mcp: { isEnabled: true } },
  };
};

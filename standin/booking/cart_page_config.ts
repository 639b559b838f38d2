import type { Call } from "../core/call";
import { bookingSwitches } from "./booking_switches";
import type { PageDocuments } from "./page_documents";

const header = { attributes: { shoppingCartIcon: { shouldDisplay: true } } };

/** People can open their cart from flights and passengers. */
export default (call: Call): PageDocuments => ({
  "flight-selection": {
    header,
    cartSummaryPage: { shouldDisplay: call.memory(bookingSwitches).cartAfterFlights },
  },
  passenger: { header },
  "cart-summary": { shareItineraryFeature: { isEnabled: true } },
});

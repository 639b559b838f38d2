import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import {
  createBookingContacts,
  deleteBookingContacts,
  updateBookingContacts,
} from "#/booking/engine/contact_calls";
import { knownCart, refreshCart } from "#/booking/engine/refresh_cart";
import type { CartContacts } from "#/booking/model/contacts";
import { requireId } from "#/core/http/require_id";
import { planContactChanges } from "./contact_changes";
import type { ContactFormState } from "./contact_form_state";

/** Brings the cart's contacts in line with what people have entered. Rejects when that fails; it can be tried again. */
export async function saveContacts(booking: BookingStateDataProvider, form: ContactFormState): Promise<void> {
  const service = getBookingApiService(() => booking);
  const cartId = requireId(booking.cartId);
  const { data: known } = await knownCart(booking);
  const { removedIds, created, updated } = planContactChanges(form, known, form.isEmergencyEmptied);
  const keep = async (contacts: CartContacts | undefined) => {
    const { cart } = booking;
    if (!contacts) await readSilentChange(booking);
    else if (cart && booking.cartId === cartId) booking.cart = { ...cart, data: { ...cart.data, contacts } };
  };

  // An order made before holds old contacts, by which nobody could be reached.
  if (removedIds.length || created || updated) booking.putOrderAside();
  if (removedIds.length) {
    await deleteBookingContacts(service, cartId, removedIds);
    await keep({ ...known.contacts, emergencyContact: undefined });
  }
  if (created) await keep(await createBookingContacts(service, cartId, created));
  if (updated) await keep(await updateBookingContacts(service, cartId, updated));
}

/** Reads the cart after a success that doesn't tell what it holds now. Until it has been read, nobody knows it. */
async function readSilentChange(booking: BookingStateDataProvider): Promise<void> {
  await booking.cartStanding.changeElsewhere(async () => {});
  await refreshCart(booking);
}

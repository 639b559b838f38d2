import { getBookingApiService } from "#/booking/engine/booking_service";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { fetchBookingCart } from "#/booking/engine/cart_calls";
import {
  createBookingContacts,
  deleteBookingContacts,
  updateBookingContacts,
} from "#/booking/engine/contact_calls";
import type { CartContacts } from "#/booking/model/contacts";
import { requireId } from "#/core/http/require_id";
import { planContactChanges } from "./contact_changes";
import type { ContactFormState } from "./contact_form_state";

/** Bookings with a change whose answer may have got lost: only the airline knows their contacts. */
const unsure = new WeakSet<BookingStateDataProvider>();

/** Brings the cart in line with what people have entered. Rejects when that fails; it can be tried again. */
export async function saveContacts(booking: BookingStateDataProvider, form: ContactFormState): Promise<void> {
  const service = getBookingApiService(() => booking);
  const cartId = requireId(booking.cartId);
  const updateCartContacts = (contacts: CartContacts | undefined) => {
    const { cart } = booking;
    if (cart && booking.cartId === cartId) booking.cart = { ...cart, data: { ...cart.data, contacts } };
  };
  const readAgain = async () => (await fetchBookingCart(service, cartId)).data.contacts;

  if (unsure.has(booking)) updateCartContacts(await readAgain());
  const { data: cart = {} } = booking.cart ?? {};
  const { removedIds, created, updated } = planContactChanges(form, cart, form.isEmergencyEmptied);
  // Nobody could be reached by what an order made before holds.
  if (removedIds.length || created || updated) booking.putOrderAside();
  unsure.add(booking);
  if (removedIds.length) {
    await deleteBookingContacts(service, cartId, removedIds);
    updateCartContacts({ ...cart.contacts, emergencyContact: undefined });
  }
  if (created)
    updateCartContacts((await createBookingContacts(service, cartId, created)) ?? (await readAgain()));
  if (updated)
    updateCartContacts((await updateBookingContacts(service, cartId, updated)) ?? (await readAgain()));
  unsure.delete(booking);
}

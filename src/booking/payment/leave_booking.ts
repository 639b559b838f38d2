import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { confirmLeaveBooking } from "#/web/view/confirm_leave_booking";
import { deleteUnpaidOrder } from "./delete_unpaid_order";

/** For the cross of each page: whoever leaves gives back the seats. */
export const leaveBooking = (booking: BookingStateDataProvider): Promise<boolean> =>
  confirmLeaveBooking({ afterConfirm: () => void deleteUnpaidOrder(booking.unpaidOrder, booking) });

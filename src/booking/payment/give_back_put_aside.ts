import { reaction } from "mobx";
import { isBookingPage } from "#/booking/engine/booking_pages";
import { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { appNavigator } from "#/toolkit/navigator";
import { appScope } from "#/toolkit/scope";
import { deleteUnpaidOrder } from "./delete_unpaid_order";

/** An order that people have put aside gives way to the next. Without one, it would keep their seats: it goes once they have left. */
reaction(
  () => appNavigator.stack.pages.some(({ name }) => isBookingPage(name)),
  (isBooking) => {
    if (isBooking || !appScope.has(BookingStateDataProvider)) return;
    const booking = appScope.find(BookingStateDataProvider);
    if (!booking.createdOrder) void deleteUnpaidOrder(booking.orderPutAside, booking);
  },
);

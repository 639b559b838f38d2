import { isBookingPage } from "#/booking/engine/booking_pages";
import { navigationInFront } from "#/pages/navigation/navigation_in_front";
import { appNavigator } from "#/toolkit/navigator";
import type { ArgumentsOf } from "#/toolkit/routes";
import { appScope } from "#/toolkit/scope";

const PAID = "/booking_confirmation_page";

/** Leads people back to the one home page, once they have said that they leave their booking. Answers whether there is one. */
export function leadHome(
  { index, data, query = data ? { data } : undefined }: ArgumentsOf<"/home">,
  goBack?: () => void,
): boolean {
  const navigation = navigationInFront();
  if (!navigation) return false;
  void confirmHome(goBack ?? (() => navigation.showFromLink(index, query))).catch(reportError);
  return true;
}

export async function confirmHome(goHome: () => void): Promise<void> {
  const { pages, entries } = appNavigator.stack;
  const names = pages.map(({ name }) => name);
  if (names.some(isBookingPage) && !names.includes(PAID)) await leaveBooking(goHome);
  else {
    const home = pages[names.indexOf("/home")];
    const above = entries.slice(home && entries.indexOf(home) + 1);
    above.reduce((leave, entry) => () => entry.letGo(leave), goHome)();
  }
}

/** Where people go once they have agreed. Of several links, the last one counts. */
let destination: (() => void) | undefined;

async function leaveBooking(goHome: () => void): Promise<void> {
  const isAsked = destination !== undefined;
  destination = goHome;
  if (isAsked) return;
  try {
    await askToLeaveBooking(() => destination?.());
  } finally {
    destination = undefined;
  }
}

async function askToLeaveBooking(confirm: () => void): Promise<void> {
  const [{ confirmLeaveBooking }, { BookingStateDataProvider }] = await Promise.all([
    import("#/web/view/confirm_leave_booking"),
    import("#/booking/engine/booking_state"),
  ]);
  // A booking that couldn't begin isn't worth a question.
  if (!appScope.has(BookingStateDataProvider)) return confirm();
  await confirmLeaveBooking({
    confirm: () => {
      // An open payment page closes, or whoever waits for it would ask the airline, too, and both confirm what has been paid.
      const payment = appNavigator.stack.pages.find(({ args }) => "isBookingFlow" in args);
      payment?.close({ exitBooking: true });
      confirm();
    },
  });
}

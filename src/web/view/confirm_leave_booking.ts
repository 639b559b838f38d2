import { ask } from "#/design/base/panels/ask";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";

interface Leaving {
  /** Leaves the booking; without it, people get back to the home page. */
  readonly confirm?: () => unknown;
  readonly afterConfirm?: () => unknown;
}

/**
 * Asks people whether they want to leave their booking, and answers whether they did. This lies below booking, since people
 * also leave it from its payment page, which is a hosted one.
 */
export async function confirmLeaveBooking({
  confirm = () => appNavigator.closeUntil("/home"),
  afterConfirm,
}: Leaving = {}): Promise<boolean> {
  const isLeaving = await ask({
    title: translate("booking_page_leave_pop_up_title"),
    message: translate("booking_page_leave_pop_up_sub_title"),
    yes: translate("booking_confirmation_confirm"),
    no: translate("booking_cancel"),
    hasCross: true,
  });
  if (!isLeaving) return false;
  await confirm();
  await afterConfirm?.();
  return true;
}

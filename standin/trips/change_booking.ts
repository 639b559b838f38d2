import { settings } from "#/core/settings";

/** For tests: what the airline or people elsewhere do to a booking of the Marlows, as on its page "Manage booking". */
export async function changeBooking(
  reference: string,
  change: "cancel" | "move" | "direct" | "elsewhere" | "standby" | "seats",
): Promise<void> {
  const body = new URLSearchParams({ reference, lastName: "Marlow", change });
  await fetch(`${settings.webSite}/manage-booking/change`, {
    method: "POST",
    mode: "no-cors",
    credentials: "include",
    body,
  });
}

import { settings } from "#/core/settings";

/** For tests: what the airline or people elsewhere do to a booking, as on its page "Manage booking". */
export async function changeBooking(
  reference: string,
  change: "cancel" | "move" | "direct" | "elsewhere" | "standby" | "seats",
  lastName = "Marlow",
): Promise<void> {
  const body = new URLSearchParams({ reference, lastName, change });
  await fetch(`${settings.webSite}/manage-booking/change`, {
    method: "POST",
    mode: "no-cors",
    credentials: "include",
    body,
  });
}

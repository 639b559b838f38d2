import { requestMember } from "#/member/session/sign_in_request";
import { appNavigator } from "#/toolkit/navigator";

export const POINT_ORDERS = "/points_services_history";

/**
 * Opens the orders of points. News of a payment outlive the session in which people have paid: whoever has none any more signs
 * in first.
 */
export async function openPointOrders(): Promise<void> {
  if (await requestMember(POINT_ORDERS)) void appNavigator.open(POINT_ORDERS);
}

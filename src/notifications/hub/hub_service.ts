import * as v from "valibot";
import { fillPath } from "#/core/addresses";
import { AppInfo } from "#/core/app_info";
import { isApiErrorMap } from "#/core/http/api_error";
import { buildApiHeaders } from "#/core/http/api_headers";
import { BaseService, type ServiceTokens } from "#/core/http/base_service";
import { isRefused } from "#/core/http/is_refused";
import { memberTokens } from "#/core/http/member_tokens";
import { optional, optionalText } from "#/core/records";
import { settings } from "#/core/settings";
import { appNavigator } from "#/toolkit/navigator";
import { HubNotificationList, type HubNotificationStatus } from "./hub_message";
import { hubTokens } from "./hub_tokens";

const HUB = `${settings.hosts.gateway}/api/rest/notification-hub-service`;
const TOKENS = `${HUB}/tokens`;
const BOOKINGS = `${HUB}/subscriptions/bookings`;
const NOTIFICATIONS = `${HUB}/notifications`;
const NOTIFICATION = `${NOTIFICATIONS}/{0}`;
export const BOARDING_INFO = `${HUB}/services/boardingInfo`;

const HubTokenResponse = v.object({
  data: optional(v.object({ "notification-hub-token": optionalText })),
  message: optionalText,
});

/** The push services that the hub knows. */
export const PushServiceKind = { none: -1, fcm: 0, hms: 1 } as const;
export type PushServiceKind = (typeof PushServiceKind)[keyof typeof PushServiceKind];

/** Whether another try may help. Other failures are the hub's last word, such as that it has no such message. */
export const canBeTriedAgain = (error: unknown): boolean =>
  !isRefused(error) || (isApiErrorMap(error) && ["no_internet", "unauthorised"].includes(error.tag));

const createNotificationHubService = (tokens?: ServiceTokens): BaseService =>
  new BaseService({
    commonHeaders: buildApiHeaders,
    defaultHeaders: { pageLocation: `${appNavigator.currentRouteName}/` },
    ...(tokens && { tokens }),
  });

/** Has the hub send this phone its messages, and a member's with them. Answers the token by which it knows the phone now. */
export async function registerPushToken(
  service: PushServiceKind,
  serviceToken: string,
  peloraId?: string,
): Promise<string | undefined> {
  const register = () => {
    const dpToken = memberTokens.auth?.access_token;
    return createNotificationHubService().call(TOKENS, {
      method: "post",
      changes: undefined,
      body: {
        ...(dpToken && peloraId && { user: { peloraId, dpToken } }),
        device: { type: 0, service, deviceToken: AppInfo.installationId, serviceToken },
      },
      decoder: HubTokenResponse,
    });
  };
  // The member's token goes in the body here, where nobody else renews it. The one of the last run has mostly ended.
  const { body } = await register().catch(async (error) => {
    const hasEnded = isApiErrorMap(error) && error.tag === "unauthorised" && memberTokens.auth;
    if (hasEnded && (await memberTokens.refresh())) return register();
    throw error;
  });
  return body.data?.["notification-hub-token"] || undefined;
}

/**
 * Subscribes a booking at the hub. Rejects when the hub doesn't take it. A booking that is subscribed already is as good as a
 * new one.
 */
export async function subscribeBookingNotifications(pnr: string, lastName: string): Promise<boolean> {
  try {
    await createNotificationHubService(hubTokens).call(BOOKINGS, {
      method: "post",
      changes: undefined,
      body: { pnr, lastName },
    });
  } catch (error) {
    if (!isApiErrorMap(error) || error.code !== "409") throw error;
  }
  return true;
}

export async function unsubscribeBookingNotifications(pnr: string, lastName: string): Promise<boolean> {
  await createNotificationHubService(hubTokens).call(BOOKINGS, {
    method: "patch",
    changes: undefined,
    body: { pnr, lastName, status: 0 },
  });
  return true;
}

/** The latest messages for this phone and its member. */
export async function fetchHubNotifications(): Promise<HubNotificationList> {
  const { body } = await createNotificationHubService(hubTokens).call(NOTIFICATIONS, {
    query: { limit: "50", page: "1" },
    decoder: HubNotificationList,
  });
  return body;
}

export async function updateHubNotificationStatus(id: string, status: HubNotificationStatus): Promise<void> {
  await createNotificationHubService(hubTokens).call(fillPath(NOTIFICATION, id), {
    method: "patch",
    changes: undefined,
    body: { status },
  });
}

export async function updateAllHubNotificationsStatus(status: HubNotificationStatus): Promise<void> {
  await createNotificationHubService(hubTokens).call(NOTIFICATIONS, {
    method: "patch",
    changes: undefined,
    body: { status },
  });
}

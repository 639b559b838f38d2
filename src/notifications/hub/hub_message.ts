import * as v from "valibot";
import { TargetScopeProposition } from "#/analytics/propositions/target_proposition";
import { hashOf } from "#/core/hash_of";
import { allKeys, listOrEmpty, mainListOrEmpty, optional } from "#/core/records";

/** A text. Ids and counts may come as numbers. An empty text says as little as none. */
const text = v.pipe(
  optional(v.union([v.string(), v.number(), v.boolean()])),
  v.transform((value) => (value === undefined ? undefined : String(value) || undefined)),
);

/** A flag, which may be a text: push messages carry all they say as texts. */
const flag = v.pipe(
  v.optional(v.unknown(), null),
  v.transform((value) => value === true || value === "true"),
);

/** A message of the airline, as it comes to the phone and as that keeps it. */
export const NotificationHubMessage = allKeys(
  v.object({
    /** The hub's own id for the message. Without it, the hub can't be told what people do with the message. */
    notificationId: text,
    /** The campaign's id for the message. */
    _mId: text,
    cta1Label: text,
    pageTitle: text,
    sound: text,
    cta2Type: text,
    languageCode: text,
    _dId: text,
    title: text,
    _msg: text,
    bigText: text,
    badge: text,
    ctaType: text,
    ctaAction: text,
    cta1Action: text,
    cta2Label: text,
    largeIcon: text,
    smallIcon: text,
    mediaAttachmentUrl: text,
    /** What the button leads to: "bookaflight", "website", "browser" or "navigate". */
    cta1Type: text,
    /** The kind of message: "Flight", "Promos", "Loyalty" or "Others". */
    category: text,
    notificationidentifier: text,
    cta2Action: text,
    /** What stands in place of `_msg`, where people read the whole message. */
    htmlContent: text,
    /** When the message expires, as `parseExpireOn` reads it. */
    expireOn: text,
    read: flag,
    /** When the message came, in ISO 8601. */
    dateReceived: text,
    isAtBanner: flag,
    /** The decision to show the message to this person. */
    scopeId: text,
  }),
);
export type NotificationHubMessage = v.InferOutput<typeof NotificationHubMessage>;

/** What has become of a message at the hub. */
export const HubNotificationStatus = { deleted: 0, read: 2 } as const;
export type HubNotificationStatus = (typeof HubNotificationStatus)[keyof typeof HubNotificationStatus];

const HubNotification = v.object({
  id: text,
  mId: text,
  dId: text,
  subscriptionId: text,
  title: text,
  content: text,
  category: text,
  createdDate: text,
  cta1Action: text,
  cta1Label: text,
  cta1Type: text,
  mediaAttachmentUrl: text,
  htmlContent: text,
  expireOn: text,
  isAtBanner: flag,
  scopeId: text,
  status: optional(v.number()),
});

export const HubNotificationList = v.object({
  data: mainListOrEmpty(HubNotification),
  scopes: listOrEmpty(TargetScopeProposition),
});
export type HubNotificationList = v.InferOutput<typeof HubNotificationList>;

/** A message of the hub's list. Nothing for one that has been deleted, or has nothing to read. */
export function readHubNotification(
  item: v.InferOutput<typeof HubNotification>,
): NotificationHubMessage | undefined {
  const isReadable = item.title ?? item.content ?? item.htmlContent;
  if (item.status === HubNotificationStatus.deleted || !isReadable) return undefined;
  return v.parse(NotificationHubMessage, {
    ...item,
    notificationId: item.id,
    _mId: item.mId,
    _dId: item.dId ?? item.subscriptionId,
    pageTitle: item.title,
    _msg: item.content,
    category: item.category ?? "Others",
    dateReceived: item.createdDate,
    read: item.status === HubNotificationStatus.read,
  });
}

/** The key by which the phone tells messages apart. The same one may come by push and with the hub's list. */
export function keyOfMessage(message: NotificationHubMessage): string {
  const { _mId, notificationId, title, _msg, htmlContent, cta1Action } = message;
  return (
    _mId ?? notificationId ?? `content ${hashOf(JSON.stringify([title, _msg, htmlContent, cta1Action]))}`
  );
}

/** The time in a text such as "2026-03-07T09:05:00Z". Nothing for any other text: such a message never expires. */
export function parseExpireOn(expireOn: string | undefined): number | undefined {
  if (!expireOn || !/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\dZ$/.test(expireOn)) return undefined;
  const time = Date.parse(expireOn);
  return Number.isNaN(time) ? undefined : time;
}

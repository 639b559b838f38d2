import { randomUUID } from "node:crypto";
import { slot } from "../core/browsers";
import type { Call } from "../core/call";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { bearerOf } from "../core/tokens";
import { members } from "../member/members";
import { hubMessages, newHubMessage } from "./hub_messages";
import { notificationSwitches } from "./notification_switches";

const HUB = "/api/rest/notification-hub-service";

interface Registration {
  readonly user?: { readonly peloraId: string; readonly dpToken: string };
  readonly device: { readonly deviceToken: string; readonly serviceToken: string };
}

/** What the hub knows of a browser. */
const hub = slot(() => ({
  /** The token that the hub has given to each phone. */
  phones: new Map<string, string>(),
  bookings: new Set<string>(),
  /** What people have done with their messages. */
  statuses: new Map<string, number>(),
}));

/** The member of a token, which the app sends without a word before it. */
const memberOf = (call: Call, token: string | undefined): string | undefined =>
  token === undefined
    ? undefined
    : (bearerOf(call.browser, `Bearer ${token}`, "member") ??
      fail(401, "401", "The member token is invalid or has expired"));

/** Who asks. Only registered phones and members may. */
function caller(call: Call): string | undefined {
  const member = memberOf(call, call.header("Authorization"));
  const hubToken = call.header("notification-hub-token") ?? "";
  const isKnown = [...call.memory(hub).phones.values()].includes(hubToken);
  if (!member && !isKnown) fail(401, "401", "The hub knows neither this phone nor a member");
  return member;
}

export const service = new Service();

service.gateway.post(`${HUB}/tokens`, (call) => {
  const { user, device } = call.body<Registration>();
  memberOf(call, user?.dpToken);
  const { phones } = call.memory(hub);
  const token = phones.get(device.deviceToken) ?? randomUUID();
  phones.set(device.deviceToken, token);
  return { data: { "notification-hub-token": token }, message: "Registered" };
});

service.gateway.post(`${HUB}/subscriptions/bookings`, (call) => {
  caller(call);
  const { pnr } = call.body<{ pnr: string }>();
  const { bookings } = call.memory(hub);
  if (bookings.has(pnr)) fail(409, "409", "The booking is subscribed already");
  bookings.add(pnr);
  return { message: "Subscribed" };
});

service.gateway.patch(`${HUB}/subscriptions/bookings`, (call) => {
  caller(call);
  call.memory(hub).bookings.delete(call.body<{ pnr: string }>().pnr);
  return { message: "Unsubscribed" };
});

service.gateway.post(`${HUB}/services/boardingInfo`, (call) => {
  caller(call);
  return { message: "On its way" };
});

function listFor(call: Call) {
  const member = caller(call);
  const { messages } = call.memory(notificationSwitches);
  call.leavesOutEmpty = call.memory(members).some(({ id, hasNothing }) => id === member && hasNothing);
  if (messages === "none" || call.leavesOutEmpty) return [];
  const { statuses } = call.memory(hub);
  const listed = [
    ...(messages === "a new one" ? [newHubMessage(call)] : []),
    ...hubMessages(call, member, messages === "sixty"),
  ];
  return listed.map((message) => ({ ...message, status: statuses.get(message.id) ?? message.status }));
}

service.gateway.get(`${HUB}/notifications`, (call) => {
  const { messages } = call.memory(notificationSwitches);
  const unreadable = messages === "one can't be read" ? [{ id: { wrong: true }, title: ["A list"] }] : [];
  return {
    data: [...unreadable, ...listFor(call)].slice(0, Number(call.query.limit)),
    scopes: [
      { id: "decision-1", scopeId: "hotels", scopeDetails: { characteristics: { eventToken: "t1" } } },
    ],
  };
});

service.gateway.patch(`${HUB}/notifications`, (call) => {
  const { status } = call.body<{ status: number }>();
  for (const message of listFor(call)) if (message.status) call.memory(hub).statuses.set(message.id, status);
  return { message: "Changed" };
});

service.gateway.patch(`${HUB}/notifications/:id`, (call) => {
  const id = call.param("id");
  if (!listFor(call).some((message) => message.id === id)) fail(404, "404", "There is no such message");
  call.memory(hub).statuses.set(id, call.body<{ status: number }>().status);
  return { message: "Changed" };
});

import { withKnown } from "#/core/records";
import type { ReferralInfo } from "#/member/account/invitations/referral_service";
import { slot } from "../core/browsers";
import { fail } from "../core/failure";
import { noContent, Service } from "../core/service";
import { inLanguageOf } from "../home/local_content";
import { LOGIN_HOST } from "../hosts";
import { callingMember } from "../member/members";
import { friendsIn, JOINING } from "../member/points_history";
import { siteAt } from "../web/hosted_page";
import { connectedAccounts } from "./connected_accounts";

type Channels = Readonly<Record<"email" | "phone" | "sms" | "notification" | "whatsapp", boolean | null>>;

interface Consents {
  readonly partner?: Channels;
  readonly pelora?: Channels;
}

const channels = (email: boolean | null, others: boolean | null = email): Channels => ({
  email,
  phone: others,
  sms: others,
  notification: others,
  whatsapp: others,
});

/** The consents of whoever has said nothing. Nobody is written to who hasn't asked for it. */
const NONE: Consents = { partner: channels(false), pelora: channels(false) };

/** The consents of members who have said something, by the members' ids. */
export const consents = slot(
  () =>
    new Map<string, Consents>([
      ["gold", { partner: channels(false), pelora: channels(true, false) }],
      ["silver", { partner: channels(false), pelora: channels(true) }],
      ["platinum", { partner: channels(null), pelora: channels(true, null) }],
      ["new", {}],
    ]),
);

const passwordChannels = slot(
  () =>
    new Map([
      ["gold", "sms"],
      ["platinum", "whatsapp"],
    ]),
);

export const service = new Service();

service.gateway.get("/VTX-auth/issuers", async (call) => {
  const { id } = await callingMember(call);
  return { ...call.memory(connectedAccounts).get(id) };
});

const LOGIN_SETTINGS = "/api/rest/dp/pelora/login-settings";

service.gateway.get(LOGIN_SETTINGS, async (call) => {
  const { id } = await callingMember(call);
  const preferredChannel = call.memory(passwordChannels).get(id) ?? "N/A";
  return { data: { preferredChannel, preferredChannelOptions: ["whatsapp", "sms"] } };
});

service.gateway.put(LOGIN_SETTINGS, async (call) => {
  const { id } = await callingMember(call);
  const channel = call.body<{ data?: { preferredChannel?: string } }>().data?.preferredChannel;
  if (channel !== "sms" && channel !== "whatsapp") fail(400, "CHANNEL", "No such channel");
  call.memory(passwordChannels).set(id, channel);
  return noContent();
});

const CONSENTS = "/api/rest/mobileservices/member/consents";

service.gateway.get(CONSENTS, async (call) => {
  const all = call.memory(consents);
  return { data: all.get((await callingMember(call)).id) ?? NONE };
});

/** Changes the consents. What the request leaves out stays as it is. */
service.gateway.put(CONSENTS, async (call) => {
  const { id } = await callingMember(call);
  const sent = call.body<Consents>();
  if (!sent.pelora && !sent.partner) fail(400, "CONSENTS", "The consents are missing");
  const all = call.memory(consents);
  all.set(id, withKnown(sent, all.get(id) ?? NONE));
  return noContent();
});

service.gateway.get("/api/rest/mobileservices/member/referral/invite", async (call) => {
  const { profile, movements } = await callingMember(call);
  const say = inLanguageOf(call);
  const url = siteAt(call, LOGIN_HOST, `/join?friend=${profile.USER_ID}`);
  const data: ReferralInfo = {
    count: { invitationAccepted: friendsIn(movements), invitationMax: 10 },
    points: { joining: JOINING, booking: 2000 },
    share: {
      subject: say(["Fly with me", "Voyagez avec moi"]),
      message: say(["Join me at Pelora", "Rejoignez-moi chez Pelora"]),
      messageFull: say([
        `${profile.firstName} invites you to Pelora: ${url}`,
        `${profile.firstName} vous invite chez Pelora : ${url}`,
      ]),
      url,
    },
  };
  return { data };
});

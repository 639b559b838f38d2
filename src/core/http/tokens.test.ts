import * as v from "valibot";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { settings } from "#/core/settings";
import { hasMemberEntries } from "#/core/store/member_entries";
import { closeMemberEntries } from "#/core/store/owner";
import { secureEntry } from "#/core/store/secure_entry";
import { desk } from "#standin/core/desk_client";
import { createServiceClient, registerApiServices } from "./api_services";
import { forcedLogout } from "./forced_logout";
import { memberSession } from "./member_session_state";
import { MemberTokens, memberTokens, storedAuth } from "./member_tokens";

const forMembers = `${settings.hosts.gateway}/member-echo`;
const RENEWAL = "/VTX-NOAUTH/accessToken";
const forClients = `${settings.hosts.engine}/client-echo`;

const askTenTimes = () => {
  const client = createServiceClient("member");
  return Promise.allSettled(Array.from({ length: 10 }, () => client.call(forMembers)));
};
const countOf = async (path: string) => (await desk.log()).filter((call) => call.path.endsWith(path)).length;

beforeEach(() => registerApiServices());
afterEach(() => memberTokens.signOut());

test("ten calls with an expired token get ten answers and need one refresh", async () => {
  await memberTokens.signIn(await desk.memberTokens({ seconds: 0 }));
  const answers = await askTenTimes();
  expect(answers.filter(({ status }) => status === "fulfilled")).toHaveLength(10);
  expect(await countOf("/accessToken")).toBe(1);
  const afterRestart = new MemberTokens();
  await vi.waitFor(async () => {
    await afterRestart.restore();
    expect(afterRestart.auth).toEqual(memberTokens.auth);
  });
});

test("a refused refresh ends the session once, and each call with an error", async () => {
  let closeNotice = () => {};
  const showNotice = vi.spyOn(forcedLogout, "showNotice").mockImplementation(
    () =>
      new Promise<void>((close) => {
        closeNotice = close;
      }),
  );
  await desk.switch({ memberRefresh: "refused" });
  await memberTokens.signIn(await desk.memberTokens({ seconds: 0 }));
  const answers = await askTenTimes();
  for (const answer of answers) {
    expect(answer).toMatchObject({ status: "rejected", reason: { source: "api", actionNeeded: "logout" } });
  }
  await vi.waitFor(() => expect(showNotice).toHaveBeenCalled());
  expect(memberSession.state).toBe("forceLogout");
  expect(await storedAuth.isStored()).toBe(false);
  closeNotice();
  await vi.waitFor(() => expect(memberSession.state).toBe("logout"));
  expect(await countOf("/accessToken")).toBe(1);
  expect(showNotice).toHaveBeenCalledTimes(1);
});

test("a call of an ended session that fails after the next sign-in doesn't end that one", async () => {
  await desk.switch({ memberRefresh: "refused" });
  await memberTokens.signIn(await desk.memberTokens({ seconds: 0 }));
  const release = await desk.hold({ path: "/member-echo", once: true });
  const late = createServiceClient("member").call(forMembers);
  await vi.waitFor(async () => expect(await countOf("/member-echo")).toBe(1));
  await expect(memberTokens.refresh()).rejects.toHaveProperty("actionNeeded");
  await vi.waitFor(async () => expect(await storedAuth.isStored()).toBe(false));
  await memberTokens.signIn(await desk.memberTokens());
  await release();
  await expect(late).rejects.not.toHaveProperty("actionNeeded");
});

test.each(["empty", "broken"])(
  "a refresh with an answer that is %s leaves the session as it is",
  async (memberRefresh) => {
    await desk.switch({ memberRefresh });
    const tokens = await desk.memberTokens({ seconds: 0 });
    await memberTokens.signIn(tokens);
    await expect(createServiceClient("member").call(forMembers)).rejects.not.toHaveProperty("actionNeeded");
    expect(memberTokens.auth).toEqual(tokens);
    await desk.switch({ memberRefresh: "works" });
    await expect(createServiceClient("member").call(forMembers)).resolves.toMatchObject({ statusCode: 200 });
  },
);

test("a logout during a refresh leaves no token, not after a restart either", async () => {
  await memberTokens.signIn(await desk.memberTokens({ seconds: 0 }));
  const release = await desk.hold({ path: "/VTX-NOAUTH/accessToken", once: true });
  const answers = askTenTimes();
  await vi.waitFor(async () => expect(await countOf("/accessToken")).toBe(1));
  const signedOut = memberTokens.signOut();
  await release();
  await signedOut;
  for (const answer of await answers) expect(answer).toMatchObject({ reason: { tag: "unauthorised" } });
  expect(memberTokens.auth).toBeUndefined();
  expect(await storedAuth.read()).toBeUndefined();
});

const choice = secureEntry("member", "choices", "seat", v.string());
const renew = async (tokens: MemberTokens): Promise<void> => {
  await tokens.refresh().catch(() => {});
};

/** What can happen before a renewal that the airline refuses. */
const events = {
  /** A new start, with nothing of the last run in memory. */
  async start() {
    closeMemberEntries();
    const tokens = new MemberTokens();
    await tokens.restore();
    return tokens;
  },
  renewal: renew,
  async "lost answer"(tokens: MemberTokens) {
    await desk.arrange({ path: RENEWAL, noAnswer: "lost", once: true });
    await renew(tokens);
  },
  async "lost request"(tokens: MemberTokens) {
    await desk.arrange({ path: RENEWAL, noAnswer: "broken", once: true });
    await renew(tokens);
  },
  async "renewal without a new refresh token"(tokens: MemberTokens) {
    const { access_token } = await desk.memberTokens({ member: "gold" });
    await desk.arrange({
      path: RENEWAL,
      body: { access_token, refresh_token: "", policyCode: "" },
      once: true,
    });
    await renew(tokens);
  },
  async "renewal without a network"(tokens: MemberTokens) {
    const spies = [
      vi.spyOn(Navigator.prototype, "onLine", "get").mockReturnValue(false),
      vi.spyOn(window, "fetch").mockRejectedValue(new TypeError("Failed to fetch")),
    ];
    await renew(tokens);
    for (const spy of spies) spy.mockRestore();
  },
  async "renewal on a full phone"(tokens: MemberTokens) {
    const put = vi.spyOn(IDBObjectStore.prototype, "put").mockImplementation(() => {
      throw new DOMException("The phone is full", "QuotaExceededError");
    });
    await renew(tokens);
    put.mockRestore();
  },
  async "start during a renewal"(tokens: MemberTokens) {
    // Whatever the airline answers, the run that has asked is over.
    const release = await desk.hold({ path: RENEWAL, noAnswer: "lost", once: true });
    const before = await countOf(RENEWAL);
    void renew(tokens);
    await vi.waitFor(async () => expect(await countOf(RENEWAL)).toBe(before + 1));
    const next = await events.start();
    await release();
    return next;
  },
};

test.each<["deleted" | "kept", (keyof typeof events)[]]>([
  ["deleted", []],
  ["deleted", ["start"]],
  ["deleted", ["renewal"]],
  ["deleted", ["renewal", "start"]],
  ["deleted", ["renewal without a network"]],
  ["deleted", ["lost request", "renewal"]],
  ["deleted", ["lost request", "start", "renewal", "start"]],
  ["kept", ["lost request"]],
  ["kept", ["lost answer"]],
  ["kept", ["lost answer", "start"]],
  ["kept", ["renewal", "lost answer", "renewal without a network", "start"]],
  ["kept", ["start during a renewal"]],
  ["kept", ["renewal without a new refresh token"]],
  ["deleted", ["renewal without a new refresh token", "renewal"]],
  ["kept", ["renewal on a full phone", "start"]],
])("what belongs to the member is %s when a renewal is refused after %j", async (outcome, before) => {
  await memberTokens.signIn(await desk.memberTokens({ member: "gold" }));
  await choice.write("window");
  let tokens = memberTokens;
  for (const event of before) tokens = (await events[event](tokens)) ?? tokens;
  await desk.switch({ memberRefresh: "refused" });
  await expect(tokens.refresh()).rejects.toHaveProperty("actionNeeded", "logout");
  expect([tokens.auth, await choice.read()]).toEqual([undefined, undefined]);
  await vi.waitFor(async () => expect(await storedAuth.isStored()).toBe(false));
  // A guest's next start, and whatever ends a session for everybody else.
  tokens = await events.start();
  await tokens.signOut();
  expect([tokens.auth, await choice.read(), await hasMemberEntries()]).toEqual([
    undefined,
    undefined,
    outcome === "kept",
  ]);
  await tokens.signIn(await desk.memberTokens({ member: "gold" }));
  expect(await choice.read()).toBe(outcome === "kept" ? "window" : undefined);
  await tokens.signOut();
  expect(await hasMemberEntries()).toBe(false);
});

test.each([false, true])(
  "another member finds nothing of what is closed off (after a start: %s)",
  async (hasStarted) => {
    await memberTokens.signIn(await desk.memberTokens({ member: "gold" }));
    await choice.write("window");
    await events["lost answer"](memberTokens);
    await renew(memberTokens);
    const tokens = hasStarted ? await events.start() : memberTokens;
    await tokens.signIn(await desk.memberTokens({ member: "silver" }));
    expect([await choice.read(), await choice.isStored()]).toEqual([undefined, false]);
  },
);

test("a guest who isn't let in is just told so", async () => {
  await expect(createServiceClient("member").call(forMembers)).rejects.toMatchObject({ tag: "unauthorised" });
  expect(await countOf("/accessToken")).toBe(0);
  expect(memberSession.state).toBe("logout");
});

test("the booking engine's token is fetched once, kept, and renewed when it ends or is refused", async () => {
  const client = createServiceClient("checkIn");
  const ask = () => Promise.all([client.call(forClients), client.call(forClients)]);
  await ask();
  expect(await countOf("/oauth2/token")).toBe(1);
  await desk.arrange({ path: "/client-echo", status: 401, once: true });
  await ask();
  expect(await countOf("/oauth2/token")).toBe(2);
  // A token that ends within half a minute isn't used again.
  await desk.switch({ clientTokenSeconds: 20 });
  await desk.arrange({ path: "/client-echo", status: 401, once: true });
  await client.call(forClients);
  const before = await countOf("/oauth2/token");
  await client.call(forClients);
  expect(await countOf("/oauth2/token")).toBe(before + 1);
});

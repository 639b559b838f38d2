import * as v from "valibot";
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { registerApiServices } from "#/core/http/api_services";
import { forcedLogout } from "#/core/http/forced_logout";
import { MemberTokens, memberTokens } from "#/core/http/member_tokens";
import { localEntry } from "#/core/store/local_entry";
import { deleteMemberEntries, hasMemberEntries } from "#/core/store/member_entries";
import { closeMemberEntries, isClosedOff } from "#/core/store/owner";
import { secureEntry } from "#/core/store/secure_entry";
import { openEncryptedBox, writeSecureValue } from "#/core/store/secure_store";
import { refreshSavedTravellers } from "#/member/travellers/travellers_service";
import { appNavigator } from "#/toolkit/navigator";
import { routes } from "#/toolkit/routes";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { accountTripsCame } from "#/trips/store/account_trips";
import { latestTripsChange } from "#/trips/store/trips_change";
import { readTrips, updateTrips } from "#/trips/store/trips_store";
import { desk } from "#standin/core/desk_client";
import { completeLogin } from "./complete_login";
import { readEncryptedMemberId, storeEncryptedMemberId } from "./encrypted_member_id";
import { logout } from "./logout";
import { fetchMembership, getPeloraRemoteDataSource } from "./member_services";
import { refreshProfile } from "./profile_refresh";
import { onSignedOut } from "./session_events";
import { checkLogoutNeeded, showSessionExpiredNotice } from "./session_expired";
import { biometricEnabled, endIsUntold, MemberSession, SessionManager } from "./session_manager";
import { startMemberSession } from "./session_start";
import { hasStoredAuth, hasStoredMember, isSignedIn } from "./signed_in";
import untoldEnd from "./untold_end_step";
import { useCloseAtSignOut } from "./use_close_at_sign_out";

const signIn = async (member: string) => completeLogin(await desk.memberTokens({ member }));

/** What the app knows after a restart. */
async function afterRestart(): Promise<MemberSession> {
  const session = new MemberSession();
  await session.restoreMemberProfileCache();
  return session;
}

/** Profile, travellers and encrypted id, once all have come. */
const everythingStored = () =>
  vi.waitFor(async () => expect(await (await openEncryptedBox("member/profiles")).readAll()).toHaveLength(3));

const trip = (bookingReference: string, stateType: string) => ({ bookingReference, stateType });

beforeEach(async () => {
  await registerApiServices();
  await startMemberSession();
  // A logout leaves what is closed off.
  await deleteMemberEntries();
});

test("whoever joined before the airline was reset isn't taken for somebody else", async () => {
  expect(await signIn("joined 800800017")).not.toEqual({ status: "close" });
  expect(SessionManager.profile).toEqual({});
});

test("a member is known after a restart without a network", async () => {
  expect(await signIn("gold")).toEqual({ status: "close" });
  expect(latestTripsChange.get()).toMatchObject({ from: "login_adb2c", asksAccount: true });
  await vi.waitFor(() => expect(SessionManager.savedTravellers.items).toHaveLength(3));
  await everythingStored();
  await desk.switch({ offline: true });
  const { profile, savedTravellers } = await afterRestart();
  expect(profile).toMatchObject({ lastName: "Ashworth", ffTier: "GOLD", homPoBox: null });
  expect(profile).toEqual(SessionManager.profile);
  expect(savedTravellers).toEqual(SessionManager.savedTravellers);
  const tokens = new MemberTokens();
  await tokens.restore();
  expect(tokens.auth).toEqual(memberTokens.auth);
});

test("a logout without a network leaves nothing of the account, whatever features have stored", async () => {
  await signIn("gold");
  await everythingStored();
  await Promise.all([
    secureEntry("member", "travel_pref", "main", v.string()).write("window"),
    localEntry("member", "interest", v.string()).write("diving"),
    updateTrips((trips) => trips.set("ADDED1", trip("ADDED1", "manual"))),
  ]);
  await desk.switch({ offline: true });
  const leavers: (string | undefined)[] = [];
  const stopListening = onSignedOut(({ membershipNumber }) => leavers.push(membershipNumber));
  await Promise.all([logout(), logout()]);
  stopListening();
  expect(leavers).toEqual(["800214776"]);
  expect([isSignedIn(), await hasStoredAuth()]).toEqual([false, false]);
  expect([...(await readTrips()).keys()]).toEqual(["ADDED1"]);
  expect(await hasMemberEntries()).toBe(false);
});

test.each([
  ["start", startMemberSession],
  ["member", () => signIn("no-tier")],
])(
  "a logout goes on when the phone can't store the remaining trips, and the next %s removes them",
  async (_, next) => {
    await signIn("gold");
    await updateTrips((trips) => trips.set("ADDED1", trip("ADDED1", "manual")));
    await everythingStored();
    const put = vi.spyOn(IDBObjectStore.prototype, "put").mockImplementation(() => {
      throw new DOMException("The phone is full", "QuotaExceededError");
    });
    await logout();
    put.mockRestore();
    expect((await readTrips()).size).toBeGreaterThan(1);
    expect([isSignedIn(), await hasMemberEntries()]).toEqual([false, false]);
    await desk.arrange({ path: "*/upcoming-trips", status: 500 });
    await next();
    await vi.waitFor(async () => expect([...(await readTrips()).keys()]).toEqual(["ADDED1"]));
  },
);

test("answers that arrive after a logout are dropped, and the next member gets only their own", async () => {
  await signIn("platinum");
  await everythingStored();
  await desk.clearLog();
  const paths = ["/VTX-Auth/membership", "*/travellers", "*/AESencryption"];
  const releases = await Promise.all(paths.map((path) => desk.hold({ path, once: true })));
  const late = Promise.all([
    refreshProfile(getPeloraRemoteDataSource()),
    refreshSavedTravellers(),
    storeEncryptedMemberId(memberTokens.auth ?? {}),
  ]);
  await vi.waitFor(async () => expect(await desk.log()).toHaveLength(paths.length));
  // The sign-in begins while the logout is still running.
  void logout();
  for (const release of releases) void release();
  expect(await signIn("no-tier")).toEqual({ status: "close" });
  await everythingStored();
  const ownId = await readEncryptedMemberId();
  expect(await late).toEqual([undefined, true, false]);
  expect(await readEncryptedMemberId()).toBe(ownId);
  for (const { profile, savedTravellers } of [SessionManager, await afterRestart()]) {
    expect(profile.lastName).toBe("Byrne");
    expect(savedTravellers.items).toEqual([]);
  }
});

test("a sign-in without a profile says so, and works at the next try", async () => {
  const { access_token, ...noToken } = await desk.memberTokens({ member: "gold" });
  const failure = { status: "retry-reset", message: "Oops! Something went wrong (-9999)" };
  for (const answer of [noToken, { access_token: "" }, "no tokens"])
    expect(await completeLogin(answer)).toEqual(failure);
  expect(await hasStoredAuth()).toBe(false);
  await desk.arrange({ path: "/VTX-Auth/membership", status: 503, once: true });
  expect(await signIn("gold")).toEqual(failure);
  expect([isSignedIn(), await hasMemberEntries(), memberTokens.auth]).toEqual([false, false, undefined]);
  expect(await signIn("gold")).toEqual({ status: "close" });
  expect([isSignedIn(), await hasStoredMember()]).toEqual([true, true]);
});

/** What a member has on this phone, as the app shows it. */
const belongings = async () => ({
  name: SessionManager.profile.lastName,
  travellers: SessionManager.savedTravellers.items?.length,
  trips: [...(await readTrips()).keys()].sort(),
  choice: interest.read(),
  secret: await seat.read(),
});
const interest = localEntry("member", "interest", v.string());
const seat = secureEntry("member", "travel_pref", "main", v.string());
const guests = { trips: ["ADDED1"] };

/** Ends the session: the answer to a renewal is lost, and the next one is refused. */
async function loseSession(): Promise<void> {
  await desk.arrange({ path: "*/accessToken", noAnswer: "lost", once: true });
  for (const code of ["", "400"])
    await expect(memberTokens.refresh()).rejects.toMatchObject(code ? { actionNeeded: "logout" } : { code });
  await vi.waitFor(() => expect(isSignedIn()).toBe(false));
}

test.each<[string, () => Promise<unknown>]>([
  ["at once", async () => {}],
  [
    "after a start",
    async () => {
      closeMemberEntries();
      await registerApiServices();
      await startMemberSession();
    },
  ],
  ["after what ends any other session", logout],
  [
    "after sign-ins that failed",
    async () => {
      await desk.arrange({ path: "/VTX-Auth/membership", status: 503 });
      for (const member of ["gold", "silver"]) expect((await signIn(member)).status).toBe("retry-reset");
    },
  ],
])("after a lost renewal, only the same member finds everything as it was, %s", async (_, happen) => {
  await signIn("gold");
  await everythingStored();
  await interest.write("diving");
  await seat.write("window");
  await updateTrips((trips) => trips.set("ADDED1", trip("ADDED1", "manual")));
  const before = await belongings();
  expect(before).toMatchObject({ name: "Ashworth", travellers: 3 });
  expect(before.trips.length).toBeGreaterThan(5);
  await loseSession();
  expect(await belongings()).toEqual(guests);
  await happen();
  expect(await belongings()).toEqual(guests);
  expect([await hasStoredAuth(), await hasStoredMember()]).toEqual([false, false]);
  await desk.arrange({ path: "/VTX-Auth/membership" });
  for (const path of ["*/upcoming-trips", "*/travellers"]) await desk.arrange({ path, status: 500 });
  expect(await signIn("gold")).toEqual({ status: "close" });
  expect(await belongings()).toEqual(before);
  await loseSession();
  expect(await signIn("no-tier")).toEqual({ status: "close" });
  expect(await belongings()).toEqual({ ...guests, name: "Byrne" });
  await logout();
  expect(await hasMemberEntries()).toBe(false);
});

test("a profile is fetched also when the token has just expired", async () => {
  await signIn("silver");
  await memberTokens.signIn(await desk.memberTokens({ member: "silver", seconds: 0 }));
  const profile = await refreshProfile(getPeloraRemoteDataSource());
  expect(profile).toMatchObject({ firstName: "Clémence" });
  expect(biometricEnabled.read()).toBe(false);
});

test("a logout that was cut short is finished at the next start", async () => {
  await writeSecureValue("member/profiles", "main", JSON.stringify({ lastName: "Ashworth" }));
  await updateTrips((trips) => trips.set("ACCNT1", trip("ACCNT1", "account")));
  await startMemberSession();
  expect(isSignedIn()).toBe(false);
  await vi.waitFor(async () => {
    expect(await hasMemberEntries()).toBe(false);
    expect([...(await readTrips()).keys()]).not.toContain("ACCNT1");
  });
});

test.each(["no-tier", "no-profile"])(
  "whoever signs in over another member (%s) gets nothing of that one",
  async (member) => {
    await signIn("gold");
    await everythingStored();
    await desk.arrange({ path: "*/travellers", status: 500 });
    await desk.arrange({ path: "*/AESencryption", status: 500 });
    const { status } = await signIn(member);
    expect(status).toBe(member === "no-profile" ? "retry-reset" : "close");
    for (const { profile, savedTravellers } of [SessionManager, await afterRestart()]) {
      expect(profile.lastName).toBe(member === "no-profile" ? undefined : "Byrne");
      expect(savedTravellers.items).toBeUndefined();
    }
    expect(await hasStoredMember()).toBe(member !== "no-profile");
    expect([...(await readTrips()).values()].filter(({ lastName }) => lastName === "Ashworth")).toEqual([]);
  },
);

test("whoever signs in over another member gets no trips of that one when the phone first fails to remove them", async () => {
  await signIn("gold");
  await updateTrips((trips) => trips.set("ADDED1", trip("ADDED1", "manual")));
  await everythingStored();
  await desk.arrange({ path: "*/upcoming-trips", status: 500 });
  const { put } = IDBObjectStore.prototype;
  let failures = 0;
  vi.spyOn(IDBObjectStore.prototype, "put").mockImplementation(function (this: IDBObjectStore, value, key) {
    if (String(key).startsWith("trips") && !failures++)
      throw new DOMException("The phone is full", "QuotaExceededError");
    return put.call(this, value, key);
  });
  expect(await signIn("no-tier")).toEqual({ status: "close" });
  expect(failures).toBeGreaterThan(0);
  expect([...(await readTrips()).keys()]).toEqual(["ADDED1"]);
});

test("on a full phone, whoever signs in reads what helps", async () => {
  vi.spyOn(IDBObjectStore.prototype, "put").mockImplementation(() => {
    throw new DOMException("The phone is full", "QuotaExceededError");
  });
  expect(await signIn("gold")).toEqual({
    status: "retry-reset",
    message: expect.stringContaining("no room left on this phone"),
  });
  expect(memberTokens.auth).toBeUndefined();
});

test("a profile of nobody leaves the member's as it is", async () => {
  await signIn("gold");
  await desk.arrange({ path: "/VTX-Auth/membership", body: { message: "Service is busy" } });
  expect(await refreshProfile(getPeloraRemoteDataSource())).toBeUndefined();
  expect((await afterRestart()).profile.lastName).toBe("Ashworth");
});

test.each(["open", "closed off"])(
  "a phone that can't be read at first loses nothing that is %s",
  async (state) => {
    await signIn("gold");
    await everythingStored();
    if (state === "closed off") await loseSession();
    closeMemberEntries();
    const get = vi.spyOn(IDBObjectStore.prototype, "get").mockImplementation(() => {
      throw new DOMException("The connection is closing", "InvalidStateError");
    });
    await registerApiServices();
    SessionManager.forget();
    await startMemberSession();
    await SessionManager.search;
    get.mockRestore();
    await vi.waitFor(() =>
      expect([isSignedIn(), isClosedOff()]).toEqual([state === "open", state !== "open"]),
    );
    expect(await signIn("gold")).toEqual({ status: "close" });
    await logout();
  },
);

test("whoever signs in again after a lost session still lacks the trips that the account didn't tell now", async () => {
  await signIn("gold");
  expect(accountTripsCame.read()).toBe(true);
  await loseSession();
  await desk.arrange({ path: "*/upcoming-trips", status: 503 });
  await signIn("gold");
  expect(accountTripsCame.isStored()).toBe(false);
});

test("nobody is taken for a guest while the phone takes long to tell who is signed in", async () => {
  await signIn("gold");
  await everythingStored();
  closeMemberEntries();
  const get = vi.spyOn(IDBObjectStore.prototype, "get").mockImplementation(() => {
    throw new DOMException("The connection is closing", "InvalidStateError");
  });
  await registerApiServices();
  get.mockRestore();
  SessionManager.forget();
  void navigator.locks.request("member/token/authData", () => new Promise((done) => setTimeout(done, 300)));
  await startMemberSession();
  expect(memberTokens.auth).toBeUndefined();
  expect(await hasStoredMember()).toBe(true);
  expect(isSignedIn()).toBe(true);
});

test("whoever has lost a renewal reads so, once, and can sign in from there", async () => {
  const pages = { "/first": () => null, "/login": () => <p>Who are you?</p> };
  const loaded = Object.entries(pages).map(([name, view]) => [name, async () => ({ default: view })]);
  await startAt("/first", routes(Object.fromEntries(loaded) as never));
  await signIn("gold");
  await loseSession();
  const dialogs = page.getByRole("dialog");
  await expect.element(dialogs).toHaveTextContent(/^Please sign in again.*still on this phone/);
  await page.getByRole("button", { name: "alert_login" }).click();
  await signIn("gold");
  appNavigator.back();
  await expect.element(dialogs).not.toBeInTheDocument();
});

test("whoever has closed the app before they could read so reads it at the next start, once", async () => {
  const start = async () => {
    closeMemberEntries();
    await registerApiServices();
    await startMemberSession();
    untoldEnd.run();
    await startAt("/first", emptyPages("/first"));
  };
  await signIn("gold");
  const notice = vi.spyOn(forcedLogout, "showNotice").mockResolvedValue(undefined);
  await loseSession();
  await vi.waitFor(() => expect(notice).toHaveBeenCalled());
  await start();
  const dialogs = page.getByRole("dialog");
  await expect.element(dialogs).toHaveTextContent(/^Please sign in again/);
  await dialogs.getByRole("button", { name: "Close" }).click();
  await expect.element(dialogs).not.toBeInTheDocument();
  expect([endIsUntold.isStored(), isClosedOff()]).toEqual([false, true]);
  // What is closed off would outlive the logout before the next test.
  await signIn("gold");
});

function OwnPage() {
  useCloseAtSignOut();
  return null;
}

test.each([
  ["gold", ["/first", "/own"]],
  // Somebody else mustn't see what was open.
  ["silver", ["/first"]],
])("after the session of gold has ended, %s signs in and comes to %o", async (member, pages) => {
  const empty = async () => ({ default: () => null });
  const own = async () => ({ default: OwnPage });
  await startAt("/first", routes({ "/first": empty, "/own": own, "/login": empty } as never));
  await signIn("gold");
  void appNavigator.open("/own" as never, {} as never);
  await arrivedAt("/first", "/own");
  const ended = checkLogoutNeeded({ code: "400" });
  await arrivedAt("/first");
  await page.getByRole("button", { name: "alert_login" }).click();
  await arrivedAt("/first", "/login");
  await signIn(member);
  appNavigator.back();
  expect(await ended).toBe(true);
  await arrivedAt(...pages);
});

test("an expired session is announced by one dialog at a time, from which people can sign in", async () => {
  const login = () => ({ default: () => <p>Who are you?</p> });
  await startAt(
    "/first",
    routes({ "/first": async () => ({ default: () => null }), "/login": async () => login() } as never),
  );
  const dialogs = page.getByRole("dialog");
  expect(await checkLogoutNeeded({ code: 400 })).toBeUndefined();
  await signIn("gold");
  const first = checkLogoutNeeded({ code: "400" });
  expect(await checkLogoutNeeded({ actionNeeded: "logout" })).toBeUndefined();
  expect(await showSessionExpiredNotice()).toBeUndefined();
  expect(isSignedIn()).toBe(false);
  await page.getByRole("button", { name: "alert_login" }).click();
  await expect.element(page.getByText("Who are you?")).toBeVisible();
  await signIn("gold");
  appNavigator.back();
  expect(await first).toBe(true);
  await expect.element(dialogs).not.toBeInTheDocument();
  // The airline ends the session by itself, and whoever asked passes the failure on.
  await desk.switch({ memberRefresh: "refused" });
  await memberTokens.signIn(await desk.memberTokens({ seconds: 0 }));
  const notice = vi.spyOn(forcedLogout, "showNotice");
  const failure = await fetchMembership(getPeloraRemoteDataSource()).catch((error) => error);
  void checkLogoutNeeded(failure, false);
  await expect.element(dialogs).toHaveTextContent("you have been signed out");
  await vi.waitFor(() => expect(notice).toHaveResolved());
  expect(dialogs.getByRole("button").elements()).toHaveLength(1);
  expect([isSignedIn(), await hasStoredAuth()]).toEqual([false, false]);
  await dialogs.getByRole("button", { name: "Close" }).click();
  await expect.element(dialogs).not.toBeInTheDocument();
});

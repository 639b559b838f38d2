import { afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import analyticsStep from "#/analytics/analytics_step";
import { saveAccessControl } from "#/core/config/access_control";
import { biometricEnabled } from "#/member/session/session_manager";
import { requestSignIn } from "#/member/session/sign_in_request";
import { hasStoredAuth, isSignedIn } from "#/member/session/signed_in";
import { browserBiometrics } from "#/platform/local_authentication";
import { appNavigator } from "#/toolkit/navigator";
import type { Route } from "#/toolkit/routes";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { desk } from "#standin/core/desk_client";
import { createPkceCodeChallenge, createPkceCodeVerifier } from "./pkce";

const answers: boolean[] = [];

/** Asks people twice at once to sign in. */
const ask = () => {
  for (const route of ["/first", "/second"]) void requestSignIn(route).then((answer) => answers.push(answer));
};
const pages: Route[] = [
  {
    name: "/first",
    load: async () => ({
      default: () => (
        <button type="button" onClick={ask}>
          Sign in
        </button>
      ),
    }),
  },
  ...emptyPages("/second"),
];

const dialog = page.getByRole("dialog");
const ended = () => expect.poll(() => answers).toHaveLength(2);
const calls = async (end: string) => (await desk.log()).filter(({ path }) => path.endsWith(end));

/** What has been told of sign-ins. A browser sends a call again when a connection that it has kept breaks. */
const successes = async () => {
  const bodies = (await trackedEvents()).map(({ body }) => JSON.stringify(body));
  return [...new Set(bodies)].filter((body) => body.includes('"login_type":"sso_custom_tab"'));
};

beforeAll(() => analyticsStep.run());

beforeEach(async () => {
  await saveAccessControl({
    features: { sso_custom_tab: { label: "login_title" } },
    template: { guest: { featureIds: ["sso_custom_tab"] } },
  });
  answers.length = 0;
  browserBiometrics.check = "none";
  await startAt("/first", pages);
});

// An event on its way would count for the next test.
afterEach(async () => {
  if (answers.includes(true)) await expect.poll(successes).not.toHaveLength(0);
});

test("a verifier can't be read from its challenge, which is the one of the standard", async () => {
  expect(await createPkceCodeChallenge("dBjftJeZ4CVP-mB92K27uhbUJU1p1r_wW1gFWFOEjXk")).toBe(
    "E9Melhoa2OwvFrEMTJguCHaoeK1t8URWbuGJSstw-cM",
  );
  expect(createPkceCodeVerifier()).toMatch(/^[\w-]{86}$/);
});

test.each([
  ["brings an error", "access_denied\nOnly 50% of the form was filled in", 0],
  ["brings neither code nor error", "Something went wrong", 0],
  ["brings another state", "Something went wrong", 0],
  ["has its code refused", "[invalid_grant]", 1],
])("a sign-in that %s can be tried again", async (tabSignIn, reason, tokenCalls) => {
  await desk.switch({ tabSignIn });
  await button("Sign in").click();
  await expect.element(dialog).toHaveTextContent(reason.replace("\n", " "));
  expect(await calls("/token")).toHaveLength(tokenCalls);
  await desk.switch({ tabSignIn: "signs in" });
  await button("Retry").click();
  await button("No").click();
  await ended();
  expect(answers).toEqual([true, true]);
  expect([isSignedIn(), biometricEnabled.read()]).toEqual([true, false]);
  const tries = (await calls("/authorize")).map(({ query }) => query as Record<string, string>);
  const different = (name: string) => new Set(tries.map((query) => query[name])).size;
  expect(tries.length).toBe(tabSignIn === "brings neither code nor error" ? 3 : 2);
  expect(["state", "nonce", "code_challenge"].map(different)).toEqual([tries.length, tries.length, 1]);
  await expect.poll(successes).toHaveLength(1);
});

test("a closed window is no failure, and people can open another", async () => {
  const open = vi.spyOn(window, "open");
  for (const times of [1, 2]) {
    await button("Sign in").click();
    await expect.poll(() => open.mock.results).toHaveLength(times);
    open.mock.results.at(-1)?.value.close();
    await expect.poll(() => answers).toHaveLength(2 * times);
    await expect.element(dialog).not.toBeInTheDocument();
  }
  expect(answers).not.toContain(true);
});

test("a member whose profile can't be fetched isn't signed in, and reads so", async () => {
  await desk.switch({ tabSignIn: "signs in somebody whose profile fails" });
  await button("Sign in").click();
  await button("No").click();
  await expect.element(dialog).toHaveTextContent("(-9999)");
  await button("Cancel").click();
  await ended();
  expect([...answers, isSignedIn(), await hasStoredAuth()]).toEqual([false, false, false, false]);
});

test.each([
  ["none", true],
  ["passes", true],
  ["refuses", false],
] as const)("whoever agrees to biometrics is checked first (%s)", async (check, isLetIn) => {
  browserBiometrics.check = check;
  await desk.switch({ tabSignIn: "signs in" });
  await button("Sign in").click();
  await button("Yes").click();
  await ended();
  expect([isSignedIn(), await hasStoredAuth()]).toEqual([isLetIn, isLetIn]);
  expect(biometricEnabled.read()).toBe(isLetIn || undefined);
});

test("nobody is signed in once the page that asked has gone", async () => {
  await desk.switch({ tabSignIn: "signs in" });
  const release = await desk.hold({ path: "*/token", once: true });
  await button("Sign in").click();
  await expect.poll(() => calls("/token")).toHaveLength(1);
  void appNavigator.replaceAll("/second" as never, {} as never);
  await arrivedAt("/second");
  await release();
  await ended();
  expect([...answers, await hasStoredAuth()]).toEqual([false, false, false]);
});

import { type Bridge, withJson, withText } from "#/web/view/bridge/bridge";
import { readMfaBridgeMessage, readTokenBridgeMessage } from "./login_messages";

const SECOND = 1000;

/** The hosted pages on which members sign in and out, and prove who they are. */
export default {
  handlers: [
    {
      name: "sendAccessToken",
      callers: "member",
      delay: SECOND,
      handle: withText(readTokenBridgeMessage),
    },
    { name: "logout", callers: "member", delay: 0, handle: () => ({ status: "logout" }) },
    {
      name: "getLoginDetailsData",
      callers: "airline",
      delay: 0,
      handle: async () => (await import("#/member/session/login_details")).buildLoginDetailsReply(),
    },
    { name: "verifyMFA", callers: "member", delay: SECOND, handle: withJson(readMfaBridgeMessage) },
  ],
  actions: {
    oauth: ({ data }, page) =>
      page.whileLoading(async () => {
        const { signal } = page;
        const [{ completeLogin }, { onSignedIn }] = await Promise.all([
          import("#/member/session/complete_login"),
          import("#/member/session/session_events"),
        ]);
        // The page closes at once: whoever leaves it before isn't signed in, and nobody waits for their trips here.
        const stop = onSignedIn(() => page.finish());
        const result = await completeLogin(data, { signal }).finally(stop);
        if (result.status === "retry-reset") page.errors.showBridgeRetryResetDialog(result.message);
      }),
    mfa: async ({ mfa_status }, page) => {
      if (mfa_status === "update") await page.whileLoading(refreshProfileAfterMfa);
      page.prove(String(mfa_status));
    },
    logout: async (_, page) => {
      const { hasStoredAuth } = await import("#/member/session/signed_in");
      if (await hasStoredAuth()) page.prove("logout");
      else await page.resetWebViewPage();
    },
  },
} satisfies Bridge;

async function refreshProfileAfterMfa(): Promise<void> {
  const [{ refreshProfile }, { getPeloraRemoteDataSource }] = await Promise.all([
    import("#/member/session/profile_refresh"),
    import("#/member/session/member_services"),
  ]);
  await refreshProfile(getPeloraRemoteDataSource("mfa_bridge"));
}

import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { deleteMemberEntries } from "#/core/store/member_entries";
import { openMemberEntries } from "#/core/store/owner";
import { secureEntry } from "#/core/store/secure_entry";
import { type ApiErrorMap, buildApiErrorMap, isApiErrorMap } from "./api_error";
import { AuthToken } from "./auth_token";
import type { ServiceTokens } from "./base_service";
import { REFRESH_ADDRESS, refreshMemberAccessToken } from "./member_refresh";
import { MemberSessionState, memberSession } from "./member_session_state";
import { shareRun } from "./shared_run";

/** How the refresh service says that a session is over. */
const REFUSALS = ["400", "401", "404"];

export const storedAuth = secureEntry("member", "token", "authData", AuthToken);

/**
 * The one holder of the member's tokens. Every request reads it anew, so nobody sends a token after its member has
 * left. `session` counts sign-ins and sign-outs: an answer asked for under another number belongs to somebody else.
 */
export class MemberTokens implements ServiceTokens {
  /** Runs when the refresh service has ended the session, which signs the member out in any case. */
  onForcedLogout: () => Promise<void> = async () => {};

  #auth: AuthToken | undefined;
  #session = 0;
  #signIns = 0;
  /** Tokens of this session that newer ones have replaced. */
  readonly #replaced = new Set<string>();
  /** The token whose refresh was refused last. Calls that were under way with it end with the same error. */
  #refused: { readonly authorization: string; readonly failure: ApiErrorMap } | undefined;

  get auth(): AuthToken | undefined {
    return this.#auth;
  }

  get session(): number {
    return this.#session;
  }

  /** How often somebody has signed in during this run. */
  get signIns(): number {
    return this.#signIns;
  }

  /** Goes on with what the last run stored. */
  async restore(): Promise<void> {
    const session = this.#session;
    const stored = await storedAuth.read();
    if (session !== this.#session) return;
    if (stored) openMemberEntries();
    this.#begin(stored);
  }

  /** Begins a session, once its tokens are stored. */
  async signIn(auth: AuthToken): Promise<void> {
    const session = ++this.#session;
    openMemberEntries();
    await saveMemberAuthData(auth);
    if (session !== this.#session) return;
    // What is still under way from the session before mustn't end this one.
    this.#refused = undefined;
    this.#signIns++;
    this.#begin(auth);
  }

  /** Forgets the tokens at once, and deletes them together with all that the phone keeps of the member. */
  async signOut(): Promise<void> {
    this.#session++;
    this.#begin(undefined);
    await deleteMemberEntries();
  }

  #begin(auth: AuthToken | undefined): void {
    this.#auth = auth;
    this.#replaced.clear();
    memberSession.state = auth ? MemberSessionState.loggedIn : MemberSessionState.logout;
  }

  async headers(): Promise<Readonly<Record<string, string>>> {
    const authorization = bearer(this.#auth);
    return authorization ? { Authorization: authorization } : {};
  }

  async renew({ Authorization: refused = "" }: Readonly<Record<string, string>>): Promise<boolean> {
    if (this.#replaced.has(refused)) return true;
    if (refused === this.#refused?.authorization) throw this.#refused.failure;
    return refused !== "" && refused === bearer(this.#auth) && (await this.refresh());
  }

  /**
   * Has the tokens renewed, and answers whether that was for the member who is signed in now. Calls that fail
   * together share one refresh, since the second use of a refresh token ends the session.
   */
  readonly refresh = shareRun(async (): Promise<boolean> => {
    const session = this.#session;
    const { access_token, refresh_token, policyCode } = this.#auth ?? {};
    try {
      const renewed = await refreshMemberAccessToken(refresh_token ?? "", policyCode ?? "");
      if (session !== this.#session) return false;
      if (!renewed.access_token) throw buildApiErrorMap({ tag: "format" }, { url: REFRESH_ADDRESS });
      this.#replaced.add(`Bearer ${access_token}`);
      this.#auth = {
        access_token: renewed.access_token,
        refresh_token: renewed.refresh_token ?? refresh_token,
        policyCode: renewed.policyCode ?? policyCode,
      };
      saveMemberAuthData(this.#auth).catch(reportErrorWithApiHeaders);
      return true;
    } catch (error) {
      if (session !== this.#session) return false;
      logDebug("unable to refresh token", error);
      throw this.#refreshFailure(error);
    }
  });

  #refreshFailure(error: unknown): ApiErrorMap {
    const map = buildApiErrorMap({ error }, { url: REFRESH_ADDRESS });
    if (!isApiErrorMap(error) || !REFUSALS.includes(error.code)) return map;
    const failure: ApiErrorMap = { ...map, actionNeeded: "logout" };
    this.#refused = { authorization: bearer(this.#auth), failure };
    // At once: whatever is asked while the logout runs is asked by a guest.
    this.signOut().catch(reportErrorWithApiHeaders);
    this.onForcedLogout().catch(reportErrorWithApiHeaders);
    return failure;
  }
}

export const memberTokens = new MemberTokens();

const bearer = (auth: AuthToken | undefined): string =>
  auth?.access_token ? `Bearer ${auth.access_token}` : "";

const saveMemberAuthData = (auth: AuthToken): Promise<void> => storedAuth.write(auth);

import * as v from "valibot";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { deleteMemberEntries } from "#/core/store/member_entries";
import { closeOffMemberEntries, isClosedOff, openMemberEntries } from "#/core/store/owner";
import { secureEntry } from "#/core/store/secure_entry";
import { type ApiErrorMap, buildApiErrorMap, isApiErrorMap } from "./api_error";
import { AuthToken, subjectOf } from "./auth_token";
import type { ServiceTokens } from "./base_service";
import { isRefused } from "./is_refused";
import { REFRESH_ADDRESS, refreshMemberAccessToken } from "./member_refresh";
import { MemberSessionState, memberSession } from "./member_session_state";
import { shareRun } from "./shared_run";

/** The codes by which the refresh service says that a session is over. */
const REFUSALS = ["400", "401", "404"];

export const storedAuth = secureEntry("session", "token", "authData", AuthToken);

/** The member whose entries the phone keeps. Without tokens beside this name, the entries are closed off. */
export const storedOwner = secureEntry("session", "token", "owner", v.string());

/**
 * A mark that is there as long as the stored refresh token has never been sent. The airline takes each one once: without the
 * mark, a refusal may only mean that the answer to an earlier renewal was lost. The mark goes before each renewal, since a full
 * phone can still delete.
 */
const unsentMark = secureEntry("session", "token", "unsent", v.boolean());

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
  /** The tokens of this session that newer ones have replaced. */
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

  /** Goes on with the tokens that the last run stored. */
  async restore(): Promise<void> {
    const session = this.#session;
    const [stored, owner] = await Promise.all([storedAuth.read(), storedOwner.read()]);
    if (session !== this.#session) return;
    if (stored) openMemberEntries();
    else if (owner) closeOffMemberEntries();
    this.#begin(stored);
  }

  /** Whether the phone keeps what belongs to a member, open or closed off. Rejects when that can't be read. */
  async isOwner(auth: AuthToken): Promise<boolean> {
    const subject = subjectOf(auth);
    return subject !== undefined && subject === (await storedOwner.readToChange());
  }

  /**
   * Begins a session, once its tokens are stored. Before that, everything of another member goes, and `storeFirst` stores what
   * no session can be without.
   */
  async signIn(auth: AuthToken, storeFirst = async () => {}): Promise<void> {
    const session = ++this.#session;
    if (!(await this.isOwner(auth))) {
      if (session !== this.#session) return;
      this.#begin(undefined);
      await deleteMemberEntries();
    }
    if (session !== this.#session) return;
    const wasClosedOff = isClosedOff();
    openMemberEntries();
    try {
      await storeFirst();
      await this.#store(auth);
    } catch (error) {
      if (session === this.#session && wasClosedOff) closeOffMemberEntries();
      throw error;
    }
    if (session !== this.#session) return;
    // Calls that are still under way from the session before mustn't end this one.
    this.#refused = undefined;
    this.#signIns++;
    this.#begin(auth);
  }

  /**
   * Forgets the tokens at once, and deletes them together with all that the phone keeps of the member. Entries that are closed
   * off stay: only their member can open them, and only another member's sign-in deletes them.
   */
  async signOut(): Promise<void> {
    if (isClosedOff()) return;
    this.#session++;
    this.#begin(undefined);
    await deleteMemberEntries();
  }

  /** Ends the session for everybody who has the phone, and keeps all that belongs to the member for their return. */
  async #closeOff(): Promise<void> {
    this.#session++;
    closeOffMemberEntries();
    this.#begin(undefined);
    await storedAuth.remove();
  }

  #begin(auth: AuthToken | undefined): void {
    this.#auth = auth;
    this.#replaced.clear();
    memberSession.state = auth ? MemberSessionState.loggedIn : MemberSessionState.logout;
  }

  /** The tokens come after what tells whose they are, and before the word that they are new. */
  async #store(auth: AuthToken, hasNewRefreshToken = true): Promise<void> {
    const subject = subjectOf(auth);
    if (subject) await storedOwner.write(subject);
    await storedAuth.write(auth);
    if (hasNewRefreshToken) await unsentMark.write(true).catch(reportErrorWithApiHeaders);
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
    const isFirstTry = await takeUnsentMark();
    if (session !== this.#session) return false;
    try {
      const renewed = await refreshMemberAccessToken(refresh_token ?? "", policyCode ?? "");
      if (session !== this.#session) return false;
      if (!renewed.access_token) throw buildApiErrorMap({ tag: "format" }, { url: REFRESH_ADDRESS });
      this.#replaced.add(`Bearer ${access_token}`);
      this.#auth = {
        access_token: renewed.access_token,
        refresh_token: renewed.refresh_token || refresh_token,
        policyCode: renewed.policyCode || policyCode,
      };
      await this.#store(this.#auth, Boolean(renewed.refresh_token)).catch(reportErrorWithApiHeaders);
      return session === this.#session;
    } catch (error) {
      if (session !== this.#session) return false;
      logDebug("unable to refresh token", error);
      throw this.#refreshFailure(error, isFirstTry);
    }
  });

  #refreshFailure(error: unknown, isFirstTry: boolean): ApiErrorMap {
    // Whoever has no network reads so, whatever they were asking for.
    const tag = isApiErrorMap(error) && ["no_internet", "timeout"].includes(error.tag) ? error.tag : "";
    const map = buildApiErrorMap({ tag, error }, { url: REFRESH_ADDRESS });
    if (!isApiErrorMap(error) || !REFUSALS.includes(error.code)) {
      if (isFirstTry && isRefused(error)) unsentMark.write(true).catch(reportErrorWithApiHeaders);
      return map;
    }
    const failure: ApiErrorMap = { ...map, actionNeeded: "logout" };
    this.#refused = { authorization: bearer(this.#auth), failure };
    // The session ends at once: whatever is asked while the logout runs is asked by a guest.
    const ended = isFirstTry ? this.signOut() : this.#closeOff();
    ended.catch(reportErrorWithApiHeaders);
    this.onForcedLogout().catch(reportErrorWithApiHeaders);
    return failure;
  }
}

export const memberTokens = new MemberTokens();

const bearer = (auth: AuthToken | undefined): string =>
  auth?.access_token ? `Bearer ${auth.access_token}` : "";

/**
 * Removes the mark, and answers whether it was there. A phone that can't tell leaves it open how the last renewal has ended.
 */
async function takeUnsentMark(): Promise<boolean> {
  try {
    const isThere = await unsentMark.isStored();
    await unsentMark.remove();
    return isThere;
  } catch (error) {
    reportErrorWithApiHeaders(error);
    return false;
  }
}

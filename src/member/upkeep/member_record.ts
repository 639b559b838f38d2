import { observable } from "mobx";
import { isApiErrorMap, reportFailure } from "#/core/http/api_error";
import { describeFailure } from "#/core/http/describe_failure";
import { memberTokens } from "#/core/http/member_tokens";
import type { Standing } from "#/core/http/standing";
import { memberFailure } from "#/member/session/member_failure";
import { showToaster } from "#/toolkit/toaster";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./upkeep_built_in_texts";

addBuiltInTexts(texts);

interface MemberChange {
  /** Whether the airline has all of the change, as far as the page knows by now. */
  readonly isDone: () => boolean;
  /** Sends the change, made from what the page knows by now, and has page and phone know it. */
  readonly send: () => Promise<unknown>;
  /** Says why the change hasn't worked, where the page can tell people more than that something went wrong. */
  readonly tellRefusal?: (error: unknown) => void;
}

/**
 * Something that the airline keeps of a member, as a page reads and changes it:
 *
 *     readonly record = new MemberRecord(consentsStanding, (signal) => this.#fetch(signal));
 *
 * All changes go through `change`, and an `OutdatedNotice` says when the page may show something old.
 */
export class MemberRecord {
  /** Whether the last reading has failed. What was known before is still in sight. */
  @observable accessor isOutdated = false;
  readonly #standing: Standing | undefined;
  readonly #read: (signal?: AbortSignal) => Promise<unknown>;
  /** The session in which the airline has told the record. */
  #session: number | undefined;

  /**
   * `read` has the page and the phone know what the airline says. It rejects when nobody can tell. Without a standing, members
   * can't change it here.
   */
  constructor(standing: Standing | undefined, read: (signal?: AbortSignal) => Promise<unknown>) {
    this.#standing = standing;
    this.#read = read;
  }

  /** Reads the record, and answers whether its member is still there. Rejects when it can't be read. */
  async read(signal?: AbortSignal): Promise<boolean> {
    const { session } = memberTokens;
    try {
      await this.#read(signal);
      this.#session = session;
      this.isOutdated = false;
      return session === memberTokens.session;
    } catch (error) {
      if (!signal?.aborted) this.isOutdated = true;
      throw error;
    }
  }

  /** Reads the record only where a change went unanswered, for a page that shows what the phone has. Never rejects. */
  async makeSure(): Promise<void> {
    await this.#standing?.makeSure(() => this.read()).catch(reportFailure);
  }

  /**
   * Has the airline change the record, and answers whether it has. If not, people have read so, wherever they are. Nothing goes
   * out on top of what wasn't read, or is unsure; and after a change without an answer, the app looks how it has ended.
   */
  async change(change: MemberChange): Promise<boolean> {
    const { session } = memberTokens;
    const hasLeft = () => session !== memberTokens.session;
    try {
      if (this.#session !== session || this.#standing?.isUnsure) {
        if (!(await this.read())) return false;
        if (change.isDone()) return true;
      }
      await this.#send(change);
      return !hasLeft();
    } catch (error) {
      if (hasLeft()) return false;
      const isUnsure = this.#standing?.isUnsure;
      if (change.tellRefusal && !isUnsure) {
        change.tellRefusal(error);
        return false;
      }
      const text = isUnsure
        ? translate("member_change_unknown")
        : describeFailure(error, { what: translate("member_change_refused") }).line;
      showToaster(memberFailure(error, text));
      return false;
    }
  }

  async #send({ send, isDone }: MemberChange): Promise<void> {
    try {
      await send();
    } catch (error) {
      if (!isApiErrorMap(error) || !error.outcome) throw error;
      await this.read().catch(reportFailure);
      if (this.#standing?.isUnsure) throw error;
      if (isDone()) return;
      // The change may only not be known everywhere at the airline yet. Before another try, the airline is asked again.
      this.#session = undefined;
      const { outcome, ...refusal } = error;
      throw refusal;
    }
  }
}

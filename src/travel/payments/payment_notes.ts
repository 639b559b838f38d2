import type * as v from "valibot";
import { reportFailure } from "#/core/http/api_error";
import { listOrEmpty } from "#/core/records";
import { lastingEntry } from "#/core/store/lasting_entry";
import { sharedEntry } from "#/core/store/shared_entry";

/** What the next run of the app has to know of payments. Whoever begins one notes it first, so that a full phone is found out in time. */
export class PaymentNotes<Payment> {
  readonly #stored;

  constructor(name: string, schema: v.GenericSchema<unknown, Payment>) {
    this.#stored = sharedEntry(lastingEntry(name, listOrEmpty(schema)), (all) => !all.length);
  }

  /** The notes. Nothing while the phone can't open its secrets: they are still there then. */
  async read(): Promise<readonly Payment[] | undefined> {
    try {
      return (await this.#stored.readToChange()) ?? [];
    } catch (error) {
      reportFailure(error);
      return undefined;
    }
  }

  /** Changes the notes. Answers whether the phone has taken that. If not, `paysUnnoted` asks people before they pay. */
  async update(change: (before: readonly Payment[]) => readonly Payment[]): Promise<boolean> {
    try {
      await this.#stored.update((before = []) => [...change(before)]);
      return true;
    } catch (error) {
      reportFailure(error);
      return false;
    }
  }
}

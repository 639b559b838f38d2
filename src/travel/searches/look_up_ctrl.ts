import { action } from "mobx";
import { memoryEntry } from "#/core/store/memory_entry";
import { onSignedOut } from "#/member/session/session_events";
import { BaseCtrl } from "#/toolkit/base_ctrl";

type Entries = Readonly<Record<PropertyKey, unknown>>;

/** What people have left in a form, and what that had begun with. */
interface Left {
  readonly before: Entries;
  readonly entries: Entries;
}

const isSame = (one: Entries, other?: Entries) => JSON.stringify(one) === JSON.stringify(other);

/** What people have left in each form, by the class of its controller. */
const left = memoryEntry<ReadonlyMap<unknown, Left>>("phone", "left_in_look_ups");

onSignedOut(() => left.remove());

/**
 * The controller of a form by which people only look something up. Nobody saves what they enter there, so nobody asks before they
 * leave it: it is still there when they come back, until the app ends or the member signs out. The `AppForm` says `isKept`.
 */
export abstract class LookUpCtrl extends BaseCtrl {
  #read = (): Entries => ({});
  #found: Entries | undefined;

  /**
   * Keeps what people enter in these fields of the controller, and brings back what they have left there. A form that begins with
   * something else, such as another route, stays as it is. `onStart` calls this.
   */
  protected keepEntries(...names: readonly (keyof this)[]): void {
    const form = this.constructor;
    const fill = action((entries: Entries) => void Object.assign(this, entries));
    this.#read = () => Object.fromEntries(names.map((name) => [name, this[name]]));
    const before = this.#read();
    const known = left.read()?.get(form);
    if (known && isSame(known.before, before)) fill(known.entries);
    this.own(onSignedOut(() => fill(before)));
    this.own(() => {
      const entries = this.#read();
      const isDone = isSame(entries, this.#found);
      left.write(new Map(left.read()).set(form, { before, entries: isDone ? before : entries }));
    });
  }

  /** Notes that people have found what they have entered: the next visit begins anew, unless they enter something else. */
  protected endLookUp(): void {
    this.#found = this.#read();
  }
}

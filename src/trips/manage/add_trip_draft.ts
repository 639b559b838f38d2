import { action, observable } from "mobx";
import { onSignedOut } from "#/member/session/session_events";

/** What people have typed to add a trip. It stays until a trip has come: a letter may be wrong, or the network missing. */
class AddTripDraft {
  @observable accessor reference = "";
  @observable accessor lastName = "";

  get text(): string {
    return `${this.reference} ${this.lastName}`;
  }

  /**
   * Empties the draft. With a text, only if that is still there: a trip takes its time to come, and people may be typing the
   * next one.
   */
  @action clear(text = this.text): void {
    if (text !== this.text) return;
    this.reference = "";
    this.lastName = "";
  }
}

export const addTripDraft = new AddTripDraft();

onSignedOut(() => addTripDraft.clear());

import { action, observable } from "mobx";
import { onSignedOut } from "#/member/session/session_events";

/** What people have typed to add a trip. It stays until a trip has come: a letter may be wrong, or the network missing. */
class AddTripDraft {
  @observable accessor reference = "";
  @observable accessor lastName = "";

  @action clear(): void {
    this.reference = "";
    this.lastName = "";
  }
}

export const addTripDraft = new AddTripDraft();

onSignedOut(() => addTripDraft.clear());

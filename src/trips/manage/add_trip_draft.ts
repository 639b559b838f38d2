import { action, observable } from "mobx";
import { onSignedOut } from "#/member/session/session_events";

/** What people have typed to add a trip. It outlives the sheet. */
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

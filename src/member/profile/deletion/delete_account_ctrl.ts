import { BaseCtrl } from "#/toolkit/base_ctrl";
import { openDeletionForm, trackDeletion } from "./deletion_pages";

export class DeleteAccountCtrl extends BaseCtrl {
  async requestDeletion(): Promise<void> {
    trackDeletion("Request deletion form button");
    // Whoever has asked for the deletion isn't asked again.
    if (await openDeletionForm()) this.closePage();
  }

  cancel(): void {
    trackDeletion("Cancel button");
    this.closePage();
  }
}

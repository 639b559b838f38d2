import { BaseCtrl } from "#/toolkit/base_ctrl";
import { openDeletionForm, trackDeletion } from "./deletion_pages";

export class DeleteAccountCtrl extends BaseCtrl {
  async requestDeletion(): Promise<void> {
    trackDeletion("Request deletion form button");
    await openDeletionForm();
  }

  cancel(): void {
    trackDeletion("Cancel button");
    this.closePage();
  }
}

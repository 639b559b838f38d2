import { observable, runInAction } from "mobx";
import type { PickedFile } from "#/design/forms/files/file_check";
import { FormKey } from "#/design/forms/form_key";
import type { AddNomineeRequest } from "./calls/nominee_management_calls";
import type { NomineeRelationship, NomineeRequestType } from "./records/nominee_requests";
import { checkNomineeAttachment } from "./rules/attachments";

export type NomineeDocument = "identityDocument" | "signedConsentForm";

/** One nominee of a submission, as people fill in the card. */
export class NomineeFormEntry {
  /** The key that tells the nominee's card from the others. */
  readonly id = crypto.randomUUID();
  readonly fields = new FormKey();
  /** The fields for documents, which are checked once all other fields are right. */
  readonly files = new FormKey();
  @observable accessor requestType: NomineeRequestType = "requestNew";
  @observable accessor newNomineePeloraId = "";
  /** The membership number of the nominee whose place the new one takes. */
  @observable accessor existingNomineePeloraId = "";
  @observable accessor shouldAddToPool = false;
  @observable accessor relationship: NomineeRelationship = "family";
  /** Which part of their points the nominee gives to the pool, in percent. */
  @observable accessor contribution = 50;
  readonly documents = observable.map<NomineeDocument, PickedFile>({}, { deep: false });
  readonly errors = observable.map<NomineeDocument, string>();
  /** The index by which the airline knows the nominee. Once there is one, the card can only be removed. */
  @observable accessor savedIndex: number | undefined;
  /** Whether the nominee is being saved or removed. */
  @observable accessor isBusy = false;

  get isEditable(): boolean {
    return this.savedIndex === undefined;
  }

  /**
   * Whether people would lose something with the card. Nothing of it has reached the airline before it is submitted, even if it
   * is saved.
   */
  get hasEntries(): boolean {
    const { newNomineePeloraId, existingNomineePeloraId, documents } = this;
    return !this.isEditable || newNomineePeloraId + existingNomineePeloraId !== "" || documents.size > 0;
  }

  changePool(shouldAddToPool: boolean): void {
    runInAction(() => {
      this.shouldAddToPool = shouldAddToPool;
      this.relationship = "family";
      this.contribution = 50;
      this.errors.delete("signedConsentForm");
    });
  }

  pick(document: NomineeDocument, file: PickedFile): void {
    runInAction(() => {
      this.documents.set(document, file);
      this.errors.delete(document);
    });
  }

  /** Shows what is wrong with a document, if anything, and answers whether it can be sent. */
  checkDocument(document: NomineeDocument): boolean {
    const error = checkNomineeAttachment(document, this.documents.get(document));
    runInAction(() => {
      if (error) this.errors.set(document, error);
      else this.errors.delete(document);
    });
    return !error;
  }

  /** The request that saves what the card shows, and nothing that was taken back. Nothing as long as a document is missing. */
  request(submissionId: string): AddNomineeRequest | undefined {
    const { requestType, newNomineePeloraId, existingNomineePeloraId, relationship, contribution } = this;
    const identityDocument = this.documents.get("identityDocument");
    const signedConsentForm = this.documents.get("signedConsentForm");
    if (!identityDocument || (this.shouldAddToPool && !signedConsentForm)) return undefined;
    return {
      requestType,
      newNomineePeloraId,
      identityDocument,
      submissionId,
      existingNomineePeloraId: requestType === "replacement" ? existingNomineePeloraId : undefined,
      pool:
        this.shouldAddToPool && signedConsentForm
          ? { relationship, contribution, signedConsentForm }
          : undefined,
    };
  }
}

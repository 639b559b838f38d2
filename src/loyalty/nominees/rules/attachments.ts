import { trackError } from "#/analytics/tracking";
import { checkFile, type FileRules, type PickedFile } from "#/design/forms/files/file_check";
import { nomineeSettings } from "#/loyalty/nominees/nominee_settings";
import { appNavigator } from "#/toolkit/navigator";
import { showToaster, ToastType } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { downloadAndShareFile } from "#/web/documents/file_sharing";

/** The endings of the files that the phone offers to choose from. */
export const offeredEndings = ["jpg", "img", "pdf", "doc", "docx"] as const;

const LARGEST = 5_000_000;

const nomineeRules: FileRules = {
  endings: [...offeredEndings, "jpeg"],
  largest: LARGEST,
  wrongEnding: "add_nominee_file_extension_tip",
  tooLarge: "add_nominee_file_exceed_limit",
  first: "size",
};

const poolRules: FileRules = {
  endings: offeredEndings,
  largest: LARGEST,
  wrongEnding: "contact_us_file_extension_tip",
  tooLarge: "contact_us_file_exceed_limit",
  first: "ending",
};

const missing = {
  identityDocument: "add_nominee_identity_document_empty_error",
  signedConsentForm: "add_nominee_consent_empty_error",
} as const;

/** What is wrong with a nominee's document, in words for people. */
export const checkNomineeAttachment = (
  document: keyof typeof missing,
  file: PickedFile | undefined,
): string | undefined => tracked(file ? checkFile(file, nomineeRules) : translate(missing[document]));

/** What is wrong with the form that goes with an application for the pool, in words for people. */
export const checkPoolAttachment = (file: PickedFile): string | undefined =>
  tracked(checkFile(file, poolRules));

function tracked(fault: string | undefined): string | undefined {
  if (fault) trackError(appNavigator.currentRouteName, fault, "UI Error");
  return fault;
}

/** Lets people print the form, or send it to whoever has to sign it. */
export async function shareConsentForm(): Promise<void> {
  const { consentForm } = nomineeSettings;
  const name = `PeloraPointsPool_ConsentForm.${consentForm.split(".").at(-1)}`;
  if (!(await downloadAndShareFile(name, consentForm)))
    showToaster({ message: translate("error_general"), type: ToastType.error });
}

import { trackButtonTap } from "#/analytics/tracking";
import { settings } from "#/core/settings";
import { PELORA_SITE } from "#/member/profile/shared/pelora_site";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";

export const trackDeletion = (label: string): void => trackButtonTap(label, "/delete_account");

/** Opens the page that answers what people ask before they delete their account. */
export async function openDeletionQuestions(): Promise<void> {
  trackDeletion("Learn more button");
  await appNavigator.open("/pdf_viewer", {
    url: `${PELORA_SITE}/content/dam/kvr/pelora/faq/Deletion_And_Erasure_FAQ.pdf`,
    title: translate("learn_more"),
  });
}

/** The hosted form with which members ask for the deletion. Answers whether they have come to its end, and not gone back. */
export async function openDeletionForm(): Promise<boolean> {
  const answer = await appNavigator.open("/webview", {
    url: `${settings.memberSite}/web/redirections/pelora/delete-form`,
    title: translate("delete_acc"),
    enableLegacyBridge: true,
    accepts: "close",
  });
  return answer === true;
}

import { AppConfigProvider } from "#/core/config/app_config_provider";
import { openTextLink } from "#/design/base/texts/text_links";
import { requestComments } from "#/platform/store_comments";

/** The results of people who have rated the app, or commented on it. */
const DONE: readonly (number | undefined)[] = [102, 103];

/** Lets people rate the app in the store: on the store's own sheet, or else on the app's page there. */
export async function rateInStore(): Promise<void> {
  if (DONE.includes(await requestComments())) return;
  const link = AppConfigProvider.currentMainConfig?.appStoresLink?.huaweiGallery;
  if (link) openTextLink(link);
}

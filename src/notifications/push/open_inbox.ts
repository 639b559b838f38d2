import { isLinkOpening } from "#/pages/navigation/app_links";
import { appNavigator } from "#/toolkit/navigator";

/** People have tapped a notification that the app itself has shown. */
export function openInboxAfterTap(): void {
  // The keyboard closes first.
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  openInboxAfter(500);
}

/** They have tapped one that the phone has shown, which may have started the app: its page has to come to rest first. */
export const openInboxFromLaunch = (): void => openInboxAfter(1000);

function openInboxAfter(milliseconds: number): void {
  // Until then, nothing else comes up by itself.
  isLinkOpening.set(true);
  setTimeout(() => {
    void appNavigator.open("/notification-hub");
    isLinkOpening.set(false);
  }, milliseconds);
}

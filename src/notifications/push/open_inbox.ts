import { isLinkOpening } from "#/pages/navigation/app_links";
import { appNavigator } from "#/toolkit/navigator";

const INBOX = "/notification-hub";

/** Opens the inbox when people have tapped a notification that the app itself has shown. */
export function openInboxAfterTap(): void {
  // The keyboard closes first.
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  openInboxAfter(500);
}

/**
 * Opens the inbox when people have tapped a notification that the phone has shown. That may have started the app: its page has
 * to come to rest first.
 */
export const openInboxFromLaunch = (): void => openInboxAfter(1000);

function openInboxAfter(milliseconds: number): void {
  // Nothing else comes up by itself until the inbox opens.
  isLinkOpening.set(true);
  setTimeout(() => {
    // One that lies below other pages comes to the front, and those stay.
    const others = appNavigator.stack.pages.slice(0, -1);
    for (const page of others) if (page.name === INBOX) page.close();
    void appNavigator.open(INBOX);
    isLinkOpening.set(false);
  }, milliseconds);
}

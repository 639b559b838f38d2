import { observable, observableRef } from "mobx";
import { sendPropositionDisplay } from "#/analytics/propositions/proposition_event";
import { trackButtonTap, trackPageViewAndLinkClick } from "#/analytics/tracking";
import { describeFailure, type FailureTexts } from "#/core/http/describe_failure";
import { logDebug } from "#/core/report/app_log";
import { ask } from "#/design/base/panels/ask";
import { onSignedIn, onSignedOut } from "#/member/session/session_events";
import type { NotificationHubMessage } from "#/notifications/hub/hub_message";
import { fetchHubNotifications } from "#/notifications/hub/hub_service";
import { deleteMessage, markMessagesRead, syncHubMessages } from "#/notifications/hub/hub_sync";
import { messageStore } from "#/notifications/hub/message_store";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { appNavigator } from "#/toolkit/navigator";
import { translate } from "#/toolkit/translations";
import { afterPicture } from "#/toolkit/use_first_picture";
import { InboxList, type InboxSource, NotificationTab } from "./inbox_list";

const ROUTE = "/notification-hub";

/** One visit to the inbox. All that it shows lies in the store. */
export class NotificationHubCtrl extends BaseCtrl implements InboxSource {
  @observable accessor selectedTab: NotificationTab = NotificationTab.All;
  @observable accessor isRefreshing = true;
  /** Why the last refresh has brought nothing. */
  @observableRef accessor failure: FailureTexts | undefined;
  readonly lists: readonly InboxList[] = NotificationTab.values.map((tab) => new InboxList(tab, this));

  override onStart(): void {
    messageStore.load();
    // What is stored comes first.
    this.own(afterPicture(() => void this.refresh()));
    // A message can lead to the sign-in, and a session can end on any page: then the hub has others for whoever reads here.
    this.own(onSignedIn(() => void this.refresh()));
    this.own(onSignedOut(() => void this.refresh()));
  }

  /** Asks for new messages. Whoever has some isn't told when it fails. */
  async refresh(): Promise<void> {
    this.isRefreshing = true;
    await this.pull().catch((error) => logDebug("failed to retrieve notification", error));
    this.isRefreshing = false;
  }

  /** Asks for new messages for people who pull a list. Rejects when nothing has come. */
  async pull(): Promise<void> {
    try {
      await syncHubMessages();
      this.failure = undefined;
    } catch (error) {
      this.failure = describeFailure(error);
      throw error;
    }
  }

  selectTab(tab: NotificationTab): void {
    const left = this.selectedTab;
    this.selectedTab = tab;
    afterPicture(() => trackPageViewAndLinkClick(ROUTE, `${left} Tab Button`, { subSection: tab }));
  }

  async openNotification(message: NotificationHubMessage): Promise<void> {
    trackButtonTap("Open notification", ROUTE);
    if (!message.read) {
      void markMessagesRead([message]);
      void trackScopeImpressions(message);
    }
    const answer = await appNavigator.open("/detail_page", {
      pageTitle: translate("notification_hub_title"),
      title: message.title,
      ctaLabel: message.cta1Label,
      content: message.htmlContent ?? message._msg,
      imagePath: message.mediaAttachmentUrl,
      ctaValue: { action: message.cta1Type, link: message.cta1Action },
      showMenu: true,
      showTargetedAdvert: message.isAtBanner,
    });
    if (answer === "delete") this.deleteNotification(message);
  }

  deleteNotification(message: NotificationHubMessage): void {
    void deleteMessage(message);
  }

  /** Marks all messages as read, also those that other tabs show. */
  async markAllNotificationsRead(): Promise<void> {
    const isSure = await ask({
      title: translate("alert_confirmation"),
      message: translate("read_all_notifications_prompt"),
      yes: translate("read_all_notifications_confirm_label"),
      no: translate("cancel"),
    });
    if (!isSure) return;
    await markMessagesRead(
      messageStore.messages.filter(({ read }) => !read),
      true,
    );
  }
}

/** Tells whoever chose a message for this person that it has been seen. What there is to tell comes with the hub's list. */
async function trackScopeImpressions({ scopeId }: NotificationHubMessage): Promise<void> {
  if (!scopeId) return;
  try {
    const { scopes } = await fetchHubNotifications();
    const seen = scopes.filter((scope) => scope.scopeId === scopeId);
    if (seen.length) await sendPropositionDisplay(seen);
  } catch (error) {
    logDebug("Failed to retrieve and map scope data", error);
  }
}

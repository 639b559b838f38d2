import { observer } from "mobx-react-lite";
import { AppTabBar } from "#/design/base/bars/app_tab_bar";
import { AppTabPanel, AppTabs } from "#/design/base/bars/app_tabs";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppPage } from "#/design/base/page/app_page";
import { PagedList } from "#/design/base/page/paged_list";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { RefreshableView } from "#/design/base/refresh/refreshable_view";
import { keyOfMessage } from "#/notifications/hub/hub_message";
import { unreadMessages } from "#/notifications/unread_messages";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { type InboxList, NotificationTab } from "./inbox_list";
import { NotificationHubCtrl } from "./notification_hub_ctrl";
import styles from "./notification_hub_page.module.css";
import { NotificationListItem } from "./notification_list_item";

export const provide: Provide<"/notification-hub"> = (scope) =>
  scope.provide(NotificationHubCtrl, () => new NotificationHubCtrl());

/** What the airline has written to people, the newest first. */
export default observer(function NotificationHubPage() {
  const hub = useCtrl(NotificationHubCtrl);
  const tabs = NotificationTab.values;
  const title = translate("notification_hub_title");
  return (
    <AppPage title={title} selfScrolling>
      <div className={styles.hub}>
        <AppTabs
          selected={tabs.indexOf(hub.selectedTab)}
          onSelect={(place) => hub.selectTab(tabs[place] ?? NotificationTab.All)}
        >
          <AppTabBar label={title} padding="12px 18px" tabs={tabs.map(titleOf)} />
          {hub.lists.map((list, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a tab is its place
            <AppTabPanel key={place} tab={place} className={styles.panel}>
              <RefreshableView onRefresh={() => hub.pull()} rests={list.failure !== undefined}>
                <Messages list={list} />
              </RefreshableView>
            </AppTabPanel>
          ))}
        </AppTabs>
      </div>
    </AppPage>
  );
});

const titleOf = (tab: NotificationTab): string => translate(`notification_hub_tab_${tab.toLowerCase()}`);

const Messages = observer(function Messages({ list }: { list: InboxList }) {
  const hub = useCtrl(NotificationHubCtrl);
  return (
    <>
      {list.items.length > 0 && <ReadAllButton />}
      <PagedList
        list={list}
        label={translate("notification_hub_title")}
        keyOf={keyOfMessage}
        drawItem={(message) => (
          <NotificationListItem
            message={message}
            onOpen={() => hub.openNotification(message)}
            onDelete={() => hub.deleteNotification(message)}
          />
        )}
        placeholder={<MessagePlaceholder />}
        emptyView={<NoMessages />}
      />
    </>
  );
});

const ReadAllButton = observer(function ReadAllButton() {
  const hub = useCtrl(NotificationHubCtrl);
  const isIdle = unreadMessages.count === 0;
  return (
    <div className={styles.actions} data-idle={isIdle}>
      <TapArea isDisabled={isIdle} onTap={() => hub.markAllNotificationsRead()}>
        <span className={styles.readAll}>
          <AppSvgIcon name="read_all_icon" size={12} color="currentColor" />
          {translate("notification_mark_all_as_read")}
        </span>
      </TapArea>
    </div>
  );
});

const MessagePlaceholder = observer(function MessagePlaceholder() {
  return (
    <div className={styles.placeholder}>
      <ShimmerBox width={35} height={35} radius={18} />
      <div>
        <ShimmerBox height={16} />
        <ShimmerBox height={40} />
      </div>
    </div>
  );
});

const NoMessages = observer(function NoMessages() {
  return (
    <div className={styles.empty}>
      <AppSvgIcon name="notification_empty" size={160} />
      <h2>{translate("notification_hub_empty_title")}</h2>
      <p>{translate("notification_hub_empty_subtitle")}</p>
    </div>
  );
});

import { observer } from "mobx-react-lite";
import { useId, useRef, useState } from "react";
import { formatMomentText } from "#/core/dates/date_texts";
import { ask } from "#/design/base/panels/ask";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import type { NotificationHubMessage } from "#/notifications/hub/hub_message";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import styles from "./notification_list_item.module.css";
import { useSwipe } from "./use_swipe";

const icons: Readonly<Record<string, string>> = {
  Flight: "n_flight_icon",
  Promos: "n_promos_icon",
  Loyalty: "n_loyalty_icon",
};

function nameOf(category: string): string {
  if (category === "Flight") return ownText`Flight`;
  if (category === "Promos") return ownText`Promos`;
  if (category === "Loyalty") return ownText`Loyalty`;
  return category === "Others" ? ownText`Others` : category;
}

interface Props {
  message: NotificationHubMessage;
  onOpen: () => unknown;
  /** Called when people have swiped the message away and are sure of that. */
  onDelete: () => void;
}

/** A message in the inbox. Its title is what a screen reader calls it; the rest follows as its description. */
export const NotificationListItem = observer(function NotificationListItem(item: Props) {
  const { title = "", category = "", dateReceived, _msg: body, read: isRead } = item.message;
  const id = useId();
  const frame = useRef<HTMLDivElement>(null);
  const row = useRef<HTMLButtonElement>(null);
  const [isTouched, setTouched] = useState(false);
  const { onTouchStart, ...swipe } = useSwipe(frame, row, askWhetherToDelete, () => item.onDelete());
  return (
    <div ref={frame} className={styles.frame}>
      {isTouched && (
        <div className={styles.behind} aria-hidden>
          <AppSvgIcon name="trash_can" size={18} color="neutral1.base" />
          {translate("delete_label")}
        </div>
      )}
      <button
        ref={row}
        type="button"
        className={styles.row}
        aria-labelledby={`${id}title`}
        aria-describedby={["icon", "date", "body"].map((part) => id + part).join(" ")}
        onClick={() => void item.onOpen()}
        onTouchStart={(touch) => {
          setTouched(true);
          onTouchStart(touch);
        }}
        {...swipe}
      >
        <span id={`${id}icon`} className={styles.icon}>
          <AppSvgIcon name={icons[category] ?? "n_others_icon"} size={35} label={nameOf(category)} />
          {!isRead && <span className={styles.dot} role="img" aria-label={ownText`Unread`} />}
        </span>
        <span className={styles.head}>
          <span id={`${id}title`} className={styles.title}>
            {title}
          </span>
          <span id={`${id}date`} className={styles.date}>
            {formatNotificationDate(dateReceived)}
          </span>
        </span>
        <span id={`${id}body`} className={styles.body}>
          {body}
        </span>
      </button>
    </div>
  );
});

const askWhetherToDelete = () =>
  ask({
    title: translate("alert_confirmation"),
    message: translate("delete_general"),
    yes: translate("alert_positive"),
    no: translate("alert_negative"),
  });

/** When a message came, by the phone's clock. What is no time is shown as it stands. */
const formatNotificationDate = (text = ""): string => formatMomentText(text, "dd-MM-yyyy hh:mm a") || text;

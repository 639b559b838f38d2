import { observer } from "mobx-react-lite";
import { type FocusEvent, useEffect, useState } from "react";
import { TapArea } from "#/design/base/buttons/tap_area";
import { usePress } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { withColon } from "#/design/base/texts/with_colon";
import { lineLimit } from "#/design/base/tokens/text_look";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { openInCustomTab } from "#/web/links/custom_tabs";
import styles from "./home_notices.module.css";
import type { ImportantNotice } from "./important_notices";
import { NoticesCtrl } from "./notices_ctrl";

export const PartCtrl = NoticesCtrl;

/** The notices in turn. Once closed, they stay so for the life of the page. */
export default observer(function HomeNotices() {
  const { notices, duration } = useCtrl(NoticesCtrl);
  const [isClosed, setClosed] = useState(false);
  if (isClosed || !notices.length) return null;
  return <NoticesBar notices={notices} duration={duration} onClose={() => setClosed(true)} />;
});

interface Props {
  notices: readonly ImportantNotice[];
  /** How long each notice stays, in seconds. */
  duration: number;
  onClose: () => void;
}

export const NoticesBar = observer(function NoticesBar({ notices, duration, onClose }: Props) {
  const { index, isFading, listeners } = useTurns(notices.length, duration);
  const { category, message, readmoreUrl } = notices[index] ?? {};
  const { press } = usePress(() => readmoreUrl && openInCustomTab(readmoreUrl));
  const text = [category && message ? withColon(category) : category, message].filter(Boolean).join(" ");
  const readMore = readmoreUrl && translate("inapp_annoucement_read_more");
  return (
    <div className={styles.bar} {...listeners}>
      <AppSvgIcon name="icon_alert" label={ownText`alert`} color="semantic3.base" />
      <button
        type="button"
        className={styles.notice}
        data-fading={isFading}
        disabled={!readMore}
        aria-label={[text, readMore].filter(Boolean).join(" ")}
        onClick={press}
      >
        <span className={styles.text}>
          <span style={lineLimit(2 * typeScale(), "ellipsis")}>
            {readMore && <span className={styles.more}>{readMore}</span>}
            {text}
          </span>
        </span>
      </button>
      <TapArea label={ownText`Close Notification`} onTap={onClose}>
        <AppSvgIcon name="icon_close" color="primary2.base" />
      </TapArea>
    </div>
  );
});

/** How much larger type is than usual: then the same words need more lines. */
const typeScale = (): number =>
  Math.max(1, Math.round(Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / 16));

/** How long a notice takes to fade, in milliseconds, as in the style sheet. */
const FADE = 500;

/** The place of the notice that is shown. It stays as long as a finger or the keyboard's focus is there. */
function useTurns(count: number, duration: number) {
  const [turn, setTurn] = useState(0);
  const [isFading, setFading] = useState(false);
  const [isHeld, setHeld] = useState(false);
  // A reload may have left fewer.
  const index = turn < count ? turn : 0;
  useEffect(() => {
    if (count < 2 || isHeld) return;
    const wait = isFading ? FADE : duration * 1000 + FADE;
    const timer = setTimeout(() => {
      setFading(!isFading);
      if (isFading) setTurn((index + 1) % count);
    }, wait);
    return () => clearTimeout(timer);
  }, [count, duration, index, isFading, isHeld]);
  const hold = () => setHeld(true);
  const letGo = () => setHeld(false);
  const listeners = {
    onFocus: ({ target }: FocusEvent) => target.matches(":focus-visible") && hold(),
    onBlur: letGo,
    onPointerDown: hold,
    onPointerUp: letGo,
    onPointerLeave: letGo,
  };
  return { index, isFading: isFading && !isHeld && count > 1, listeners };
}

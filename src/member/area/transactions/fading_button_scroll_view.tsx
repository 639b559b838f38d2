import { observer } from "mobx-react-lite";
import { type ReactNode, useState } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import styles from "./fading_button_scroll_view.module.css";

interface Props {
  buttonLabel: string;
  buttonIcon: ReactNode;
  onPress: () => unknown;
  /** Whether the button is there from the beginning: what is shown may be too short to scroll. */
  stays: boolean;
  children: ReactNode;
}

/** How far people have scrolled when the button comes, in pixels. */
const SHOWN_FROM = 60;

/** A view that scrolls by itself, with a button that comes over its end once people have left its beginning. */
export const FadingButtonScrollView = observer(function FadingButtonScrollView(view: Props) {
  const [hasScrolled, setScrolled] = useState(false);
  const isShown = view.stays || hasScrolled;
  return (
    <div className={styles.view}>
      <div
        className={styles.scroller}
        onScroll={({ currentTarget }) => setScrolled(currentTarget.scrollTop >= SHOWN_FROM)}
      >
        {view.children}
      </div>
      {/* Out of sight, neither a tap nor a key reaches it. */}
      <div className={styles.button} data-shown={isShown} inert={!isShown}>
        <AppButton
          label={view.buttonLabel}
          labelStyle={{ type: "b2bk", color: "neutral1.base" }}
          leadingIcon={view.buttonIcon}
          padding="10px 20px"
          onPress={view.onPress}
        />
      </div>
    </div>
  );
});

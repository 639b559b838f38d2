import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { BadgeHeaderBar } from "./badge_header_bar";
import styles from "./header_bars_gallery.module.css";

/** The home page's bar without, with few and with many new messages, and one with a title. */
export default observer(function HeaderBarsGallery() {
  const [count, setCount] = useState(0);
  const bar = {
    leadingIcon: <AppSvgIcon name="gallery_switches" color="primary1.base" />,
    leadingLabel: "Menu",
    trailingIcon: <AppSvgIcon name="toaster_info" color="primary1.base" />,
    trailingLabel: "Notifications",
    onTrailingTap: () => setCount(0),
    onLeadingTap: () => {},
    badgeTextStyle: { type: "captSmall", color: "neutral1.base" },
    badgeColor: "semantic4.base",
    backgroundColor: "neutral1.base",
  };
  return (
    <div className={styles.list}>
      <BadgeHeaderBar {...bar} elevation={5} middle="Talvora" badgeText={count ? `${count}` : undefined} />
      <BadgeHeaderBar {...bar} elevation={5} middle="Talvora" badgeText="99+" />
      <BadgeHeaderBar {...bar} middle="Points that expire within the next months" trailingIcon={undefined} />
      <AppSecondaryButton label="A new message" onPress={() => setCount(count + 1)} />
    </div>
  );
});

import { observer } from "mobx-react-lite";
import type { ComponentProps } from "react";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ImageTitleCard } from "#/design/cards/content/image_title_card";
import type { QuickMenuShortcut } from "#/member/features/menu_modules";
import { ownText } from "#/toolkit/own_text";
import styles from "./editor_tile.module.css";

const look = { type: "captSmall", color: "primary2.base" };

/** The content of a tile, whether it can be tapped or not. */
export const TileContent = observer(function TileContent({
  icon = "",
  title = "",
  badge,
}: Pick<QuickMenuShortcut, "icon" | "title"> & { badge?: "add" | "remove" }) {
  return (
    <ImageTitleCard
      source={icon}
      title={title}
      titleStyle={look}
      titleMaxLines={4}
      width={50}
      height={50}
      badge={
        badge && (
          <span className={styles.badge} data-kind={badge}>
            <AppSvgIcon name={`pax_${badge}`} size={15} color="neutral1.base" />
          </span>
        )
      }
    />
  );
});

interface Props extends ComponentProps<"button"> {
  shortcut: QuickMenuShortcut;
  badge: "add" | "remove";
}

/** A shortcut that a tap adds or removes. */
export const EditorTile = observer(function EditorTile({ shortcut, badge, ...button }: Props) {
  return (
    <button
      type="button"
      className={styles.tile}
      data-tile={shortcut.id}
      aria-label={ownText`${shortcut.title ?? ""} more menu`}
      {...button}
    >
      <TileContent {...shortcut} badge={badge} />
    </button>
  );
});

import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { usePress } from "#/design/base/buttons/use_press";
import type { TextLook } from "#/design/base/tokens/text_look";
import { ImageTitleCard } from "#/design/cards/content/image_title_card";
import type { QuickMenuShortcut } from "#/member/features/menu_modules";
import { ownText } from "#/toolkit/own_text";
import styles from "./shortcut_grid.module.css";

interface Props {
  items: readonly QuickMenuShortcut[];
  labelStyle: TextLook;
  /** What stands in the place of a picture that can't be loaded. */
  fallbackPicture?: ReactNode;
  /** The name by which the tour points at the first tile's picture. */
  firstTileAnchor?: string;
  onItemTap: (item: QuickMenuShortcut) => unknown;
}

/** Shortcuts side by side, four in a row. */
export const ShortcutGrid = observer(function ShortcutGrid({ items, firstTileAnchor, ...tile }: Props) {
  return (
    <div className={styles.grid}>
      {items.map((item, place) => (
        <Tile key={item.id} {...tile} item={item} anchor={place === 0 ? firstTileAnchor : undefined} />
      ))}
    </div>
  );
});

interface TileProps extends Omit<Props, "items" | "firstTileAnchor"> {
  item: QuickMenuShortcut;
  anchor: string | undefined;
}

const Tile = observer(function Tile({ item, anchor, labelStyle, fallbackPicture, onItemTap }: TileProps) {
  const { press } = usePress(() => onItemTap(item));
  const { icon = "", title = "" } = item;
  return (
    <button type="button" className={styles.tile} aria-label={ownText`go to ${title}`} onClick={press}>
      <ImageTitleCard
        source={icon}
        fallbackView={fallbackPicture}
        title={title}
        titleStyle={labelStyle}
        // The title has two lines at the usual type size, or a long word in parts.
        titleMaxLines={4}
        width={50}
        height={50}
        anchor={anchor}
      />
    </button>
  );
});

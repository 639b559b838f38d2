import { observer } from "mobx-react-lite";
import type { CSSProperties, ReactNode } from "react";
import { AppImage } from "#/design/base/pictures/app_image";
import { pictureSize, type Size } from "#/design/base/pictures/css_values";
import type { TextLook } from "#/design/base/tokens/text_look";
import { CardText } from "./card_text";
import styles from "./image_title_card.module.css";

interface Props {
  /** The address of a picture or a drawing. */
  source: string;
  /** What stands in for the picture until it is there, and when it can't be. */
  fallbackView?: ReactNode;
  title?: string;
  titleStyle?: TextLook;
  titleMaxLines: number;
  width?: Size;
  height?: Size;
  /** The name by which the tour points at the picture. */
  anchor?: string | undefined;
  /** What lies over the corner of the picture. */
  badge?: ReactNode;
  imagePadding?: CSSProperties["padding"];
}

/** A picture with its title below, such as a tile of the quick menu. Whoever draws it makes it a button. */
export const ImageTitleCard = observer(function ImageTitleCard(card: Props) {
  const { source, fallbackView, width, height, badge, imagePadding } = card;
  const box = { inlineSize: pictureSize(width), blockSize: pictureSize(height), padding: imagePadding };
  return (
    <div className={styles.card}>
      <div className={styles.picture} style={box} data-anchor={card.anchor}>
        <AppImage
          key={source}
          source={source}
          placeholder={fallbackView}
          fallbackView={fallbackView}
          width="100%"
          height="100%"
          fit="contain"
        />
        {badge && <div className={styles.badge}>{badge}</div>}
      </div>
      <CardText className={styles.title} look={card.titleStyle} maxLines={card.titleMaxLines}>
        {card.title}
      </CardText>
    </div>
  );
});

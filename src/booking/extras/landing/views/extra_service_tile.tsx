import type { ReactElement, ReactNode } from "react";
import type { LandingTileCard } from "#/booking/extras/landing/rules/landing_sections";
import { DiscountTag } from "#/booking/services/views/discount_tag";
import { TapArea } from "#/design/base/buttons/tap_area";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import styles from "./extra_service_tile.module.css";

interface Props {
  card: LandingTileCard;
  isHighlighted: boolean;
  /** The thing that people have to do here before they can go on. */
  notice: string | undefined;
  /** Whether the tile is part of the first picture. Its own pictures can follow its words. */
  isFirstPicture: boolean;
  onTap: (card: LandingTileCard) => unknown;
  onDelete: (category: string) => unknown;
}

/**
 * One kind of extra: from what it costs or, once people have some of it, how much that is. No component: each costs a slow phone
 * half a millisecond, and people wait for all tiles at once.
 */
export function drawExtraServiceTile(tile: Props): ReactElement {
  const { card, isHighlighted, isFirstPicture } = tile;
  const { title } = card;
  return (
    <article className={styles.tile} data-highlighted={isHighlighted} aria-label={title}>
      {isHighlighted && !card.hasSelection && !isFirstPicture && (
        <AppSvgIcon name="gold-pattern" size={112} className={styles.pattern} />
      )}
      <button type="button" className={styles.main} onClick={() => tile.onTap(card)}>
        <span className={styles.picture}>
          {!isFirstPicture && <AppImage source={card.imageUrl} width={64} height={64} fit="cover" />}
        </span>
        <span className={styles.words}>
          <span className={styles.header}>
            <b>{title}</b>
            {card.hasSelection && <span className={styles.edit}>{translate("booking_edit")}</span>}
          </span>
          {!card.hasSelection && offer(card, tile)}
        </span>
      </button>
      {card.hasSelection && (
        <div className={styles.held}>
          <span>{card.selectedCount} x</span>
          <span className={styles.amount}>{card.selectedAmountText}</span>
          {card.isRemovable && (
            <TapArea
              label={`${translate("booking_remove")} ${title}`}
              onTap={() => tile.onDelete(card.categoryCode)}
            >
              <AppSvgIcon name="icon_trashcan" size={20} color="currentColor" />
            </TapArea>
          )}
        </div>
      )}
      {tile.notice && (
        <div className={styles.notice}>
          <NoticeBox type={NoticeType.error} message={tile.notice} />
        </div>
      )}
    </article>
  );
}

function offer(card: LandingTileCard, { isHighlighted, isFirstPicture }: Props): ReactNode {
  const { description, priceText, originalPriceText, discountPercent } = card;
  return (
    <>
      {description && <span className={styles.description}>{description}</span>}
      <span className={styles.offer}>
        <span className={styles.price}>
          {priceText && (
            <span className={styles.from}>
              {translate("booking_from")} {originalPriceText && <s>{originalPriceText}</s>}
            </span>
          )}
          <span className={styles.now}>
            {priceText === "" ? translate("booking_extra_service_free") : priceText}{" "}
            {discountPercent > 0 && <DiscountTag percent={discountPercent} />}
          </span>
        </span>
        <span className={styles.plus}>
          {!isFirstPicture && (
            <AppSvgIcon
              name="booking-circle-plus"
              size={24}
              color={isHighlighted ? "neutral1.base" : "primary1.base"}
            />
          )}
        </span>
      </span>
    </>
  );
}

import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { usePress } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { GreyscaleView } from "#/design/cards/content/greyscale_view";
import type { ActiveVoucherDetail } from "#/loyalty/vouchers/records/owned_vouchers";
import { htmlToPlainText } from "#/loyalty/vouchers/rules/voucher_texts";
import { ownText } from "#/toolkit/own_text";
import styles from "./owned_voucher_list_item.module.css";
import { VoucherPicture } from "./voucher_picture";

interface Props {
  name: string | undefined;
  /** The voucher's description, which can be HTML. */
  text: string | undefined;
  picture: string | undefined;
  /** How many copies there are, if it is a stack. */
  copies?: number | undefined;
  /** Whether the voucher can't be used any more. */
  isPast?: boolean;
  /** Whether the voucher is chosen, where people choose among several. */
  isChosen?: boolean;
  /** What stands below the text. */
  children?: ReactNode;
  onOpen: () => unknown;
}

/** A voucher of the member's own, as a ticket. */
export const OwnedVoucherListItem = observer(function OwnedVoucherListItem(item: Props) {
  const { name, picture = "", copies = 0, isPast = false, isChosen, children } = item;
  const { press } = usePress(item.onOpen);
  return (
    <article className={styles.item} data-chosen={isChosen}>
      <div className={styles.picture}>
        <GreyscaleView greyscale={isPast}>
          <VoucherPicture url={picture} />
        </GreyscaleView>
      </div>
      {copies > 0 && (
        <p className={styles.ribbon}>
          <AppSvgIcon name="voucher_quantity_tag" size={35} label={ownText`quantity`} />
          <span>{copies}</span>
        </p>
      )}
      <div className={styles.texts}>
        <button type="button" aria-pressed={isChosen} className={styles.name} onClick={press}>
          {name}
        </button>
        <p className={styles.text}>{htmlToPlainText(item.text)}</p>
        {children}
      </div>
    </article>
  );
});

/** What a ticket says of a voucher that can be used. */
export const ticketOf = ({ name, description, images, isStack, registry }: ActiveVoucherDetail) => ({
  name,
  text: description,
  picture: images[0]?.imageLocation,
  copies: isStack ? registry.length : undefined,
});

export const OwnedVoucherListItemSkeleton = observer(function OwnedVoucherListItemSkeleton() {
  return (
    <div className={styles.item}>
      <div className={styles.picture}>
        <ShimmerBox height="100%" />
      </div>
      <div className={styles.texts}>
        <ShimmerBox height={15} />
        <ShimmerBox height={15} />
        <ShimmerBox width={100} height={18} />
      </div>
    </div>
  );
});

import { observer } from "mobx-react-lite";
import { formatHeaderDates } from "#/booking/shared/flights/session_dates";
import { AppToolbar } from "#/design/base/bars/app_toolbar";
import { TapArea } from "#/design/base/buttons/tap_area";
import type { Press } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import type { BookingSessionLocale } from "#/design/base/texts/translation_helpers";
import { ownText } from "#/toolkit/own_text";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./fare_built_in_texts";
import styles from "./fare_selection_header.module.css";
import { useHeaderHeight } from "./header_height";
import type { SearchHeaderData } from "./search_header_data";

addBuiltInTexts(texts);

interface Props {
  /** The search as `buildSearchHeaderData` has it. */
  headerData: SearchHeaderData;
  sessionLocale: BookingSessionLocale;
  showCartIcon: boolean;
  /** Opens the cart. Left out, there is none to open. */
  onCart?: Press;
  /** Opens the search. Left out, it can't be changed here. */
  onEdit?: Press;
  onBack: Press;
  onMenu: Press;
}

/** The search that people have made, above the flights found. */
export const FareSelectionHeader = observer(function FareSelectionHeader(header: Props) {
  const { headerData, onCart, onEdit } = header;
  const edit = translate("booking_fare_selection_header_edit");
  return (
    <AppToolbar
      extraHeight={30}
      wideTrailing
      leading={
        <TapArea label={ownText`back from booking`} onTap={header.onBack}>
          <AppSvgIcon name="chevron_left" color="neutral1.base" className={styles.way} />
        </TapArea>
      }
      titleControl={
        <span className={styles.route}>
          <span className={styles.origin}>
            {headerData.origin}
            <AppSvgIcon
              name={headerData.returnDate ? "arrow-right-arrow-left" : "arrow-right"}
              size={20}
              color="neutral1.base"
              label={headerData.returnDate ? ownText`return` : ownText`one-way`}
              className={styles.way}
            />
          </span>
          {headerData.destination}
        </span>
      }
      trailingArea={
        <div className={styles.actions}>
          {header.showCartIcon && onCart && (
            <TapArea label={translate("fare_header_cart")} onTap={onCart}>
              <AppSvgIcon name="basket" color="neutral1.base" />
            </TapArea>
          )}
          <TapArea label={ownText`Booking menu`} onTap={header.onMenu}>
            <AppSvgIcon name="icon_close" color="neutral1.base" />
          </TapArea>
        </div>
      }
      bottom={
        <p ref={useHeaderHeight()} className={styles.search}>
          <span>{formatHeaderDates(headerData, header.sessionLocale)} |</span>
          <span className={styles.travellers}>
            <AppSvgIcon name="book_user" size={14} color="neutral1.base" label={ownText`user`} />
            <span>x {headerData.travellerCount}</span>
          </span>
          {onEdit && (
            <TapArea onTap={onEdit}>
              <span className={styles.edit}>{edit}</span>
            </TapArea>
          )}
        </p>
      }
    />
  );
});

import { observer } from "mobx-react-lite";
import { ServicePageFrame } from "#/booking/services/service_page_frame";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { BookingBundleSelectionCtrl } from "./booking_bundle_selection_ctrl";
import { BundleCardView } from "./views/bundle_card_view";

export const provide: Provide<"/booking_bundle_selection"> = (scope, args) =>
  scope.provide(BookingBundleSelectionCtrl, () => new BookingBundleSelectionCtrl(args));

/** A card for each way, on which people tick who is to have the bundle. */
export default observer(function BookingBundleSelectionPage() {
  const page = useCtrl(BookingBundleSelectionCtrl);
  const isFirstPicture = useFirstPicture(page);
  // The first picture has as much as a screen shows.
  const cards = isFirstPicture
    ? page.cards.slice(0, 1).map((card) => ({ ...card, rows: card.rows.slice(0, 4) }))
    : page.cards;
  return (
    <ServicePageFrame
      page={page}
      confirmLabel={translate("booking_bundle_selection_continue_button")}
      totalLabel={translate("booking_bundle_selection_total_price")}
      confirmsAnyway
    >
      <NoticeBox type={NoticeType.info} body={translate("booking_bundle_selection_info_text")} />
      {cards.map((card) => (
        <BundleCardView key={card.key} card={card} />
      ))}
    </ServicePageFrame>
  );
});

import { observer } from "mobx-react-lite";
import { BookingConfirmationCtrl } from "#/booking/confirmation/booking_confirmation_ctrl";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./confirmation_quick_links_card.module.css";

/** What people may want to do next. */
export const ConfirmationQuickLinksCard = observer(function ConfirmationQuickLinksCard() {
  const page = useCtrl(BookingConfirmationCtrl);
  const links = [
    { key: "manage_my_booking", icon: "manage_booking", onTap: () => page.openManageBooking() },
    { key: "an_enquiry", icon: "enquiry", onTap: () => page.openEnquiry() },
  ];
  return (
    <section className={styles.card}>
      <h2>{translate("booking_confirmation_quick_links")}</h2>
      {links.map(({ key, icon, onTap }) => (
        <button key={key} type="button" onClick={onTap}>
          <AppSvgIcon name={icon} color="primary1.base" />
          <span>{translate(`booking_confirmation_${key}`)}</span>
          <AppSvgIcon name="angle-right" size={20} color="primary1.base" />
        </button>
      ))}
    </section>
  );
});

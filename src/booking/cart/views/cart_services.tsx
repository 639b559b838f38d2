import { observer } from "mobx-react-lite";
import { CartCtrl } from "#/booking/cart/cart_ctrl";
import type { CartServiceGroup } from "#/booking/cart/rules/service_groups";
import { extrasPriceText } from "#/booking/model/order_extras";
import { formatTripAmount, inOrderCurrency } from "#/booking/model/trip_cost";
import { formatDeadline } from "#/booking/shared/price/price_bar_sets";
import { sessionLocaleOf } from "#/booking/shared/session_locale";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ToggleSwitch } from "#/design/forms/fields/toggle_switch";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { CartSection } from "./cart_section";
import styles from "./cart_services.module.css";

/** The extras that people have added to their flights. */
export const CartServices = observer(function CartServices() {
  const cart = useCtrl(CartCtrl);
  const { serviceGroups, hold } = cart;
  if (!serviceGroups.length && !hold) return null;
  return (
    <CartSection
      title={translate("booking_extra_services_cart")}
      onEdit={serviceGroups.some(({ code }) => code !== "INSURANCE") ? () => cart.editExtras() : undefined}
    >
      {serviceGroups.map((group) => (
        <CartServiceCard key={group.code} group={group} />
      ))}
      {hold && <HoldCard />}
    </CartSection>
  );
});

const CartServiceCard = observer(function CartServiceCard({ group }: { group: CartServiceGroup }) {
  const cart = useCtrl(CartCtrl);
  const { title, imageUrl, amount, lines, removable } = group;
  const canBeRemoved = removable.seats.length + removable.services.length > 0;
  return (
    <article className={styles.card}>
      <AppImage source={imageUrl} width={80} height={80} fit="cover" />
      <div className={styles.texts}>
        <div className={styles.header}>
          <div className={styles.names}>
            <h3>{title}</h3>
            <b>{extrasPriceText(amount, (known) => formatTripAmount(cart.cost, known), ownText`FREE`)}</b>
          </div>
          {canBeRemoved && (
            <TapArea
              label={`${translate("booking_remove")} ${title}`}
              onTap={() => cart.removeCartService(group)}
            >
              <AppSvgIcon name="icon_trashcan" size={24} color="primary1.base" />
            </TapArea>
          )}
        </div>
        {lines.map(({ id, route, texts }) => (
          <p key={id}>
            {route}
            {texts.map((text) => (
              <span key={text}>{text}</span>
            ))}
          </p>
        ))}
      </div>
    </article>
  );
});

/** The card of a hold: people pay a fee now, and the rest later. */
const HoldCard = observer(function HoldCard() {
  const cart = useCtrl(CartCtrl);
  const { hold, booking, cost } = cart;
  const title = translate("booking_need_time_to_think");
  return (
    <article className={styles.card}>
      <div className={styles.texts}>
        <div className={styles.header}>
          <div className={styles.names}>
            <h3>{title}</h3>
          </div>
          <ToggleSwitch
            label={title}
            initialValue={booking.timeToThinkChoice !== undefined}
            onChanged={(isOn) => cart.setTimeToThink(isOn)}
          />
        </div>
        <p>
          {translate("booking_hold_booking_until", {
            date: formatDeadline(hold?.expiry, sessionLocaleOf(booking)),
          })}
        </p>
        <b>+ {formatTripAmount(inOrderCurrency(cost), hold?.total)}</b>
      </div>
    </article>
  );
});

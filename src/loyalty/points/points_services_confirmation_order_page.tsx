import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { trackButtonTap } from "#/analytics/tracking";
import { formatDateWithPattern } from "#/core/dates/date_texts";
import { formatAmountText, withCurrency } from "#/core/number_texts";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translateOrFallback } from "#/design/base/texts/translation_helpers";
import { emailAddress } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { useCloseAtSignOut } from "#/member/session/use_close_at_sign_out";
import { useEntry, usePartId } from "#/toolkit/entry_context";
import type { RouteArguments } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { pointPayments } from "./calls/point_payments";
import styles from "./points_services_confirmation_order_page.module.css";
import { lateArrivals } from "./tell_payments";
import { HistoryButton } from "./views/history_button";
import { PointServiceOrderDetailsCard } from "./views/order_details_card";

const ROUTE = "/points_services_confirmation_order";
type Order = RouteArguments[typeof ROUTE];

/** How an order of points has ended. */
export default observer(function PointsServicesConfirmationOrderPage({ status, data, payment }: Order) {
  const page = useEntry();
  useCloseAtSignOut();
  const arrived = lateArrivals.get(payment ?? "");
  const hasPaid = status === "success" || arrived !== undefined;
  useEffect(() => {
    if (hasPaid) void pointPayments.noteRead(({ ppId }) => ppId === payment);
  }, [hasPaid, payment]);
  const finish = () => {
    trackButtonTap("Done Button", ROUTE);
    page.close();
  };
  return (
    <AppPage
      title={translate("point_services_title")}
      trailing={<HistoryButton route={ROUTE} />}
      footer={
        <AppButton
          label={translate("point_services_confirmation_order_done_button")}
          labelStyle={{ type: "h6", color: "neutral1.base" }}
          width="100%"
          onPress={finish}
        />
      }
    >
      <div className={styles.order} aria-live="polite">
        <AppSvgIcon name={`point_service_confirmation_order_${hasPaid ? "success" : status}`} size={70} />
        {hasPaid ? (
          <PointServiceOrderSuccessView data={arrived?.confirmation ?? data} />
        ) : (
          <PointServiceOrderErrorView data={data} payment={payment} />
        )}
      </div>
    </AppPage>
  );
});

const today = (): string => formatDateWithPattern(new Date(), "dd MMMM yyyy");

const PointServiceOrderSuccessView = observer(function PointServiceOrderSuccessView({
  data = {},
}: Pick<Order, "data">) {
  const { invoiceNumber, paymentMethod, paymentRefID, currency, total = "" } = data;
  const email = emailAddress(SessionManager.profile);
  return (
    <>
      <h2 id={usePartId()}>{translate("point_services_confirmation_order_successful_header")}</h2>
      <p>
        {email
          ? translate("point_services_confirmation_order_successful_desc", { email })
          : translate("point_services_order_complete")}
      </p>
      <PointServiceOrderDetailsCard
        details={[
          [translate("point_services_confirmation_order_invoice_number"), invoiceNumber],
          [translate("point_services_confirmation_order_date"), today()],
          [
            translate("point_services_confirmation_order_payment_method"),
            paymentMethod && translateOrFallback(`point_services_payment_${paymentMethod}`, paymentMethod),
          ],
          [translate("point_services_confirmation_order_payment_ref_id"), paymentRefID],
          [
            translate("point_services_confirmation_order_total"),
            withCurrency(currency, formatAmountText(total)),
          ],
        ]}
      />
    </>
  );
});

const PointServiceOrderErrorView = observer(function PointServiceOrderErrorView({
  data,
  payment,
}: Pick<Order, "data" | "payment">) {
  const text = payment ? "point_services_payment_missing" : "point_services_confirmation_order_error";
  return (
    <>
      <h2 id={usePartId()}>{translate(`${text}_header`)}</h2>
      <p>{translate(`${text}_desc`)}</p>
      <PointServiceOrderDetailsCard
        details={[
          [translate("point_services_confirmation_order_invoice_number"), data?.invoiceNumber],
          [translate("point_services_confirmation_order_date"), today()],
        ]}
      />
    </>
  );
});

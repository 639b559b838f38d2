import { observer } from "mobx-react-lite";
import { useState } from "react";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { translate } from "#/toolkit/translations";
import { ErrorStateView } from "./error_state_view";
import { HtmlNotice } from "./html_notice";
import { NoticeBox } from "./notice_box";
import { NoticeType } from "./notice_frame";
import styles from "./notices_gallery.module.css";

const details = {
  time: new Date(),
  error: new Error("The seat map of flight ZQ 412 could not be read: https://engine.example/seats?name=Ada"),
};

/** Notices and the state of a page that couldn't be loaded. */
export default observer(function NoticesGallery() {
  const [tries, setTries] = useState(0);
  const [isLoading, setLoading] = useState(false);
  const retry = () => {
    setLoading(true);
    setTimeout(() => {
      setLoading(false);
      setTries(tries + 1);
    }, 1500);
  };
  const title = translate("booking_seat_selection_seatmap_general_error");
  const message = translate("booking_seat_selection_seatmap_general_error_description");
  return (
    <div className={styles.list}>
      {NoticeType.values.map((type) => (
        <NoticeBox key={type} type={type} title={title} body={`<p>${message}</p>`} code="600040" />
      ))}
      <NoticeBox type="info" message={translate("booking_bundle_selection_info_text")} />
      <NoticeBox
        type="success"
        title={translate("booking_almost_there")}
        bullets={[
          translate("booking_newsLetter_alert_message"),
          translate("booking_quick_signup_alert_message"),
        ]}
      />
      <NoticeBox type="warning" message={translate("check_in_confirmation_standby_error_desc")}>
        <p className={styles.accent}>{translate("check_in_confirmation_standby_error_title")}</p>
      </NoticeBox>
      <NoticeBox type="error" code="600040" />
      <h2>From a service</h2>
      <HtmlNotice
        type="warning"
        message={{
          title,
          html: `${message} <a href="https://www.talvora.example/help">${translate("booking_confirmation_learn_more")}</a>`,
        }}
      />
      <HtmlNotice type="error" message={{ title, html: message, code: "5b2e-77" }} errorDetails={details} />
      <h2>Failed pages</h2>
      <ErrorStateView
        image={buildPngAssetImage("general-error", 200)}
        title={translate("booking_general_error_title")}
        errorCode="600040"
        message={message}
        reference={`5b2e-77-${tries}`}
        buttonLabel={translate("booking_error_try_again")}
        onRetry={retry}
        isLoading={isLoading}
        errorDetails={details}
      />
      <ErrorStateView
        image={buildPngAssetImage("no-internet", 106)}
        buttonLabel={translate("alert_try_again")}
        onRetry={() => {}}
      />
    </div>
  );
});

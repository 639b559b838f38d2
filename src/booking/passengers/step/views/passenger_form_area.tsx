import { observer } from "mobx-react-lite";
import type { PageBanner } from "#/booking/config/banners";
import { pageBanners } from "#/booking/config/banners";
import { ContactDetailsSection } from "#/booking/passengers/contacts/contact_details_section";
import { PassengerDetailsFormCtrl } from "#/booking/passengers/step/passenger_details_form_ctrl";
import { trackStepTap } from "#/booking/passengers/step/passenger_step_tracking";
import { PlaceholderContentRow } from "#/booking/shared/banners/placeholder_content_row";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { useScrollToError } from "#/design/forms/use_scroll_to_error";
import { useCtrl } from "#/toolkit/entry_context";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { ConsentSection } from "./consent_section";
import { PassengerDetailsSection } from "./passenger_details_section";
import styles from "./passenger_form_area.module.css";

const trackBanner = ({ placeholderId }: PageBanner) => trackStepTap(`Banner ${placeholderId}`);

/** All that people enter on the passenger step. Who travels comes first; the rest follows while the page still moves in. */
export const PassengerFormArea = observer(function PassengerFormArea() {
  const form = useCtrl(PassengerDetailsFormCtrl);
  const { placeholderContent, newsletterSubscription } = form.config;
  const isFirstPicture = useFirstPicture(form);
  return (
    <div className={styles.area}>
      <PlaceholderContentRow
        banners={pageBanners(placeholderContent, "top")}
        position="top"
        onTap={trackBanner}
      />
      <div className={styles.sections}>
        <Failure />
        <PassengerDetailsSection />
        {!isFirstPicture && (
          <>
            <ContactDetailsSection form={form.contacts} config={form.config} />
            {newsletterSubscription?.shouldDisplay && <ConsentSection />}
          </>
        )}
      </div>
      {!isFirstPicture && (
        <PlaceholderContentRow
          banners={pageBanners(placeholderContent, "bottom")}
          position="bottom"
          onTap={trackBanner}
        />
      )}
    </div>
  );
});

const Failure = observer(function Failure() {
  const { error } = useCtrl(PassengerDetailsFormCtrl);
  const place = useScrollToError(error);
  if (!error) return null;
  return (
    <div ref={place}>
      <NoticeBox type="error" title={error.title} message={error.description} code={error.correlationId} />
    </div>
  );
});

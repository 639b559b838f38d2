import { observer } from "mobx-react-lite";
import { SearchOptionCard } from "#/booking/search/fields/search_option_card";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { isSignedIn } from "#/member/session/signed_in";
import { translate } from "#/toolkit/translations";
import styles from "./always_on_card.module.css";
import type { BookFlightPageCtrl } from "./book_flight_page_ctrl";

/** The lasting discount on this route. Guests learn that they have to sign in for it. */
export const AlwaysOnCard = observer(function AlwaysOnCard({ page }: { page: BookFlightPageCtrl }) {
  const { alwaysOnDiscount } = page.form;
  const isMember = isSignedIn();
  return (
    <SearchOptionCard
      isLoading={alwaysOnDiscount.isChecking}
      title={isMember ? translate("book_flight_campaign_title_loggedin") : undefined}
      text={translate(
        isMember ? "book_flight_campaign_subtitle_loggedin" : "book_flight_campaign_subtitle_non_logged",
      )}
      linkText={translate("book_flight_campaign_subtitle_loggedin_here")}
      onLinkTap={() => page.learnAboutDiscount()}
      checkValue={alwaysOnDiscount.isOn}
      onCheckedChanged={(isOn) => page.setAlwaysOnDiscount(isOn)}
      trailing={isMember ? <MoreLink page={page} /> : <SignInLink page={page} />}
    />
  );
});

const MoreLink = observer(function MoreLink({ page }: { page: BookFlightPageCtrl }) {
  if (!page.form.alwaysOnDiscount.moreInfoUrl) return null;
  return (
    <TapArea onTap={() => page.openCampaign()}>
      <span className={styles.link}>
        {translate("book_flight_campaign_more")}
        <AppSvgIcon name="hyperlink_blue" size={16} color="primary1.base" />
      </span>
    </TapArea>
  );
});

const SignInLink = observer(function SignInLink({ page }: { page: BookFlightPageCtrl }) {
  return (
    <TapArea onTap={() => page.signIn()}>
      <span className={styles.link}>
        {translate("book_flight_campaign_login_now")}
        <AppSvgIcon name="arrow-right" size={16} color="primary1.base" />
      </span>
    </TapArea>
  );
});

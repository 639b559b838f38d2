import { observer } from "mobx-react-lite";
import { BOOKING_SITE_SECTION } from "#/analytics/experience_event";
import { trackButtonTap } from "#/analytics/tracking";
import { currentBookingState } from "#/booking/engine/current_booking";
import { buildBookingAnalyticsContext } from "#/booking/shared/tracking/booking_analytics_context";
import { contentCountry } from "#/core/store/chosen_country";
import { MarkdownText } from "#/design/base/texts/markdown_text";
import { appNavigator } from "#/toolkit/navigator";
import { currentLocale, findText, findTextIn, translate } from "#/toolkit/translations";

/** The airline's terms for a category of extras. Some countries have a text of their own. */
function extraServiceTermsText(category = ""): string {
  const key = `booking_extra_service.${category}.tnc`;
  return findTextIn(currentLocale(), `${key}.${contentCountry()}`) ?? findText(key) ?? "";
}

interface Props {
  /** The code of the category, such as "SEAT". */
  category: string | undefined;
  /** The route of the page that the terms stand on. */
  route: string;
}

/** The terms of an extra, with links that open in the app. */
export const ExtraServiceTerms = observer(function ExtraServiceTerms({ category, route }: Props) {
  const text = extraServiceTermsText(category);
  const openTermsLink = (url: string) => {
    trackButtonTap(`deepLink:${url}`, route, {
      siteSection: BOOKING_SITE_SECTION,
      flightInfo: buildBookingAnalyticsContext(currentBookingState()).flightInfo,
    });
    void appNavigator.open("/webview", { title: translate("booking_terms_conditions"), url });
  };
  return text && <MarkdownText text={text} onLinkTap={openTermsLink} />;
});

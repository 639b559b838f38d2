import { observer } from "mobx-react-lite";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import { ProgressReminderCard } from "./progress_reminder_card";

interface Props {
  booking: BookingStateDataProvider;
  /** Hears that people have closed the notice, or that its time is up. */
  onGone: () => void;
}

/** The notice that tells people what has become of the newsletter and the membership that they asked for with their booking. */
export const SignUpNotice = observer(function SignUpNotice({ booking, onGone }: Props) {
  const { newsletterSubscription, quickSignupOptIn, orderDetails } = booking;
  const isSubscribed = orderDetails?.data.bookingOptions?.newsletterSubscription ?? false;
  const close = (
    <TapArea label={translate("alert_close_label")} onTap={onGone}>
      <AppSvgIcon name="close_icon_bold" size={12} />
    </TapArea>
  );
  if (newsletterSubscription && !isSubscribed)
    return (
      <ProgressReminderCard
        leading={<AppSvgIcon name="circle-exclamation" />}
        alternateText={translate("booking_news_letter_subscription_failure")}
        trailing={close}
        onTimeUp={onGone}
      />
    );
  if (!newsletterSubscription && !quickSignupOptIn) return null;
  const look = {
    leading: <AppSvgIcon name="ci_check_circle" color="secondary2.base" />,
    barColor: "secondary2.base",
    backgroundColor: "secondary2.exlight",
    onTimeUp: onGone,
  };
  if (!quickSignupOptIn)
    return (
      <ProgressReminderCard
        {...look}
        alternateText={translate("booking_news_letter_subscription_success")}
        trailing={close}
      />
    );
  const signUp = translate("booking_quick_signup_alert_message");
  return (
    <ProgressReminderCard
      {...look}
      text={translate("booking_almost_there")}
      {...(newsletterSubscription
        ? { bullets: [translate("booking_newsLetter_alert_message"), signUp] }
        : { subline: <p>{signUp}</p>, trailing: close })}
    />
  );
});

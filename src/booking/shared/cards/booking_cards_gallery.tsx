import { observer } from "mobx-react-lite";
import { useState } from "react";
import { PlaceholderContentRow } from "#/booking/shared/banners/placeholder_content_row";
import { SelectionMark } from "#/booking/shared/price/selection_mark";
import { settings } from "#/core/settings";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import { TravellerRow } from "#/travel/travellers/traveller_row";
import styles from "./booking_cards_gallery.module.css";
import { applyConfirmedChoice, currencyQuestion } from "./confirmed_choice";
import { ProgressReminderCard } from "./progress_reminder_card";
import { ServiceSectionCard } from "./service_section_card";
import { TitledFormSection } from "./titled_form_section";

const banners = ["city", "coast"].map((name) => ({
  placeholderId: name,
  url: `${settings.hosts.site}/pictures/${name}.webp`,
  alt: `Offers at the ${name}`,
  hyperlink: "https://www.partner.localhost/",
}));

/** The cards that booking pages show beside their forms and lists. */
export default observer(function BookingCardsGallery() {
  const [chosen, setChosen] = useState("GBP");
  const [progress, setProgress] = useState(0.4);
  const changeCurrency = () =>
    applyConfirmedChoice(currencyQuestion, {
      choose: () => (chosen === "GBP" ? "EUR" : "GBP"),
      needsConfirmation: () => true,
      apply: setChosen,
      isOnHold: false,
    });
  return (
    <div className={styles.list}>
      <PlaceholderContentRow banners={banners} position="top" onTap={() => {}} />
      <TitledFormSection title="Who is travelling?" description="As in their passports">
        <div className={styles.rows}>
          {["Ms Ada Marsh", "Maximiliane Theodora von Hohenberg-Altmann", "Child 1"].map((name, place) => (
            <TravellerRow
              key={name}
              place={place}
              name={name}
              initials={place === 0 ? "AM" : undefined}
              type="Adult"
              trailing={<AppSvgIcon name="angle-right" size={20} color="primary1.base" />}
              onTap={() => {}}
            />
          ))}
        </div>
      </TitledFormSection>
      <ProgressReminderCard
        leading={<AppSvgIcon name="ci_check_circle" size={20} color="secondary2.base" />}
        text={translate("booking_almost_there")}
        textStyle={{ type: "b2", color: "secondary2.base" }}
        bullets={[
          translate("booking_newsLetter_alert_message"),
          translate("booking_quick_signup_alert_message"),
        ]}
        progress={progress}
        backgroundColor="secondary2.exlight"
        trailing={
          <TapArea label="Further" onTap={() => setProgress((progress + 0.3) % 1)}>
            <AppSvgIcon name="close_icon_bold" size={14} color="secondary2.base" />
          </TapArea>
        }
      />
      <div className={styles.inset}>
        <ServiceSectionCard
          title="Extra baggage"
          icon={<AppSvgIcon name="basket" color="primary1.base" />}
          link={{ label: "Baggage rules", onTap: () => {} }}
        >
          Ada Marsh: one more bag of 23 kg
        </ServiceSectionCard>
        <p>
          {([undefined, "economy", "business"] as const).map((cabin) => (
            <span key={cabin ?? "any"}>
              <SelectionMark isSelected cabin={cabin} />
              <SelectionMark isSelected={false} cabin={cabin} />
            </span>
          ))}
        </p>
        <AppSecondaryButton label={`Pay in another currency than ${chosen}`} onPress={changeCurrency} />
      </div>
    </div>
  );
});

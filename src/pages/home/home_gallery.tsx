import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { TitleContext } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { HomeBar } from "./home_bar";
import styles from "./home_gallery.module.css";
import { HomeGreeting } from "./home_greeting";
import { NoticesBar } from "./notices/home_notices";
import { showLocationPermissionDialog } from "./welcome/location_questions";
import { OnboardingStepCard } from "./welcome/onboarding_step_card";
import { showTour } from "./welcome/tour";

const readmoreUrl = "https://www.example.com";

const notices = [
  {
    category: "Fog",
    message:
      "Flights from Llanfairpwllgwyngyll may be late today. Please look at your trip before you leave.",
    readmoreUrl,
  },
  { category: "Lounge", message: "Closed in Nice until March.", readmoreUrl },
  { message: "Power banks belong in the cabin." },
];

/** What the home page is put together from, and what lies over it after a start. */
export default observer(function HomeGallery() {
  const [isCollapsed, setCollapsed] = useState(false);
  const askForLocation = () =>
    showLocationPermissionDialog(
      "location_permission_dialog_title",
      "location_permission_dialog_desc",
      "location_permission_dialog_image.png",
    );
  return (
    <div className={styles.list}>
      <div className={styles.header}>
        <TitleContext value="title_of_bar">
          <HomeBar isCollapsed={isCollapsed} />
        </TitleContext>
        <div style={{ blockSize: 56 }} />
        <HomeGreeting isBirthday={false} onTap={() => setCollapsed(!isCollapsed)} />
      </div>
      <NoticesBar notices={notices} duration={3} onClose={() => {}} />
      <div className={styles.tour}>
        <TitleContext value="title_of_step">
          <OnboardingStepCard
            title={translate("onboarding_main_title_one")}
            description={translate("onboarding_main_title_desc_one")}
            buttons={
              <AppSecondaryButton label={translate("onboarding_start")} fillColor="primary1.exlight" />
            }
            stepIndex={0}
            stepCount={4}
          />
        </TitleContext>
      </div>
      <div className={styles.buttons}>
        <AppSecondaryButton label="Show the tour" onPress={showTour} />
        <AppSecondaryButton label="Ask for the location" onPress={askForLocation} />
      </div>
    </div>
  );
});

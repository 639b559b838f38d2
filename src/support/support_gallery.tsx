import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { CheckRow } from "#/design/forms/fields/check_row";
import { DropdownSelector } from "#/design/forms/fields/dropdown_selector";
import { playedStore } from "#/platform/played_store";
import { requestComments } from "#/platform/store_comments";
import { showInAppReview } from "#/platform/store_review";
import { useEntry } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import { EnquiryForm } from "./contact/enquiry_form";
import { EnquiryFormCtrl } from "./contact/enquiry_form_ctrl";
import { AppFeedbackCtrl } from "./feedback/app_feedback_ctrl";
import { FeedbackCard } from "./feedback/app_feedback_page";

/** The results that the store's sheet for comments can end with. */
const results = [undefined, 101, 102, 103];

/** Feedback and enquiries, and the app store that a browser lacks. */
export default observer(function SupportGallery() {
  const { scope } = useEntry();
  useState(() => {
    scope.provide(EnquiryFormCtrl, () => new EnquiryFormCtrl());
    scope.provide(AppFeedbackCtrl, () => new AppFeedbackCtrl());
    scope.find(AppFeedbackCtrl).rating = 2;
  });
  return (
    <>
      <AppSecondaryButton label="Feedback" onPress={() => appNavigator.open("/app_feedback", {})} />
      <AppSecondaryButton label="Contact" onPress={() => appNavigator.open("/contact_pelora", {})} />
      <Store />
      <FeedbackCard />
      <EnquiryForm />
    </>
  );
});

const Store = observer(function Store() {
  const [, setChanges] = useState(0);
  const change = () => setChanges((count) => count + 1);
  return (
    <>
      <output aria-label="The store was asked for">{playedStore.asked.join(", ") || "nothing"}</output>
      <CheckRow
        label="The store asks for ratings"
        value={playedStore.offersRating}
        onChanged={(isOn) => {
          playedStore.offersRating = isOn;
          change();
        }}
      />
      <DropdownSelector
        label="Result of the sheet for comments"
        entries={results}
        value={playedStore.commentsResult}
        labelOf={(result) => (result === undefined ? "No sheet" : String(result))}
        onSelected={(result) => {
          playedStore.commentsResult = result;
          change();
        }}
      />
      <AppSecondaryButton label="Ask for a rating" onPress={() => showInAppReview().then(change)} />
      <AppSecondaryButton label="Ask for comments" onPress={() => requestComments().then(change)} />
    </>
  );
});

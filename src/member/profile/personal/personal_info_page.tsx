import { observer } from "mobx-react-lite";
import type { TabBarStyle } from "#/design/base/bars/app_tab_bar";
import { LoadingOverlay } from "#/design/base/panels/loading_overlay";
import { TabbedPagesView } from "#/design/cards/tabs/tabbed_pages_view";
import { useUnsaved } from "#/design/forms/unsaved";
import { ContactInfoTab } from "#/member/profile/contact/contact_info_tab";
import { ContactInformationCtrl } from "#/member/profile/contact/contact_information_ctrl";
import { MyTravellersCtrl } from "#/member/profile/travellers/my_travellers_ctrl";
import { MyTravellersTab } from "#/member/profile/travellers/my_travellers_tab";
import { MemberPage } from "#/member/upkeep/member_page";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { PersonalDetailsTab } from "./personal_details_tab";
import { PersonalInfoCtrl } from "./personal_info_ctrl";

export const provide: Provide<"/personal_information"> = (scope, { initialEdit }) => {
  scope.provide(PersonalInfoCtrl, () => new PersonalInfoCtrl(initialEdit));
  scope.provide(ContactInformationCtrl, () => new ContactInformationCtrl());
  scope.provide(MyTravellersCtrl, () => new MyTravellersCtrl());
};

const tabBarStyle = (isEditing: boolean): TabBarStyle => ({
  indicatorColor: "primary1.exlight",
  selectedLabelColor: "primary1.base",
  unselectedLabelColor: isEditing ? "neutral2.dark" : "primary2.base",
  selectedLabelStyle: "b2",
  unselectedLabelStyle: "b2",
});

export default observer(function PersonalInfoPage() {
  const personal = useCtrl(PersonalInfoCtrl);
  const contact = useCtrl(ContactInformationCtrl);
  const isFirstPicture = useFirstPicture(personal);
  const title = translate("personal_info");
  useUnsaved(() => personal.hasChanged);
  return (
    <MemberPage title={title} selfScrolling>
      <TabbedPagesView
        label={title}
        tabBarStyle={tabBarStyle(personal.isEditing)}
        tabs={[
          { name: "Personal Information", label: translate("my_account_personal_details_title") },
          { name: "Contact Information", label: translate("contact_info_title") },
          { name: "My Travellers", label: translate("my_travellers_title_name") },
        ]}
        tabPages={[
          <PersonalDetailsTab key="details" />,
          !isFirstPicture && <ContactInfoTab key="contact" />,
          !isFirstPicture && <MyTravellersTab key="travellers" />,
        ]}
        onTabChanged={(name, place) => personal.noteTab(name, place)}
      />
      {(personal.isBusy || contact.isBusy) && <LoadingOverlay />}
    </MemberPage>
  );
});

import { observer } from "mobx-react-lite";
import { TabbedPagesView } from "#/design/cards/tabs/tabbed_pages_view";
import { useUnsaved } from "#/design/forms/unsaved";
import { MemberPage } from "#/member/upkeep/member_page";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { translate } from "#/toolkit/translations";
import { InterestsCtrl } from "./interests_ctrl";
import { InterestsTabView } from "./interests_tab_view";
import { TravelPreferencesCtrl } from "./travel_preferences_ctrl";
import { TravelPreferencesTabView } from "./travel_preferences_tab_view";

export const provide: Provide<"/interests" | "/travel_preferences"> = (scope) => {
  scope.provide(TravelPreferencesCtrl, () => new TravelPreferencesCtrl());
  scope.provide(InterestsCtrl, () => new InterestsCtrl());
};

export default observer(function MemberPreferencesPage() {
  const preferences = useCtrl(TravelPreferencesCtrl);
  const interests = useCtrl(InterestsCtrl);
  const title = translate("preferences_title");
  useUnsaved(() => preferences.hasTravelPreferenceChanges || (interests.hasChanged && !interests.isSaving));
  return (
    <MemberPage
      title={title}
      selfScrolling
      loading={preferences.isLoading && !(preferences.saved && preferences.options)}
    >
      <TabbedPagesView
        label={title}
        tabs={[
          { name: "travel_preferences", label: translate("travel_pref_title") },
          { name: "interests", label: translate("account_interest_title") },
        ]}
        tabPages={[<TravelPreferencesTabView key="travel" />, <InterestsTabView key="interests" />]}
        onTabChanged={(name) => name === "interests" && void interests.begin()}
      />
    </MemberPage>
  );
});

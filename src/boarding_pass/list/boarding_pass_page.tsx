import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { lacksRoomForPasses } from "#/boarding_pass/stored/keep_passes";
import { boardingPassGroupKey } from "#/boarding_pass/stored/merge_passes";
import missingPassTexts from "#/boarding_pass/stored/missing_passes_built_in_texts";
import { resolveImageSource } from "#/core/assets/resource_kit";
import { describeFailure } from "#/core/http/describe_failure";
import { AppPage } from "#/design/base/page/app_page";
import { AppImage } from "#/design/base/pictures/app_image";
import { textLook } from "#/design/base/tokens/text_look";
import { TripTabsView } from "#/design/cards/tabs/trip_tabs_view";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { useFirstPicture } from "#/toolkit/use_first_picture";
import { BoardingPassListCtrl, type BoardingPassTabType } from "./boarding_pass_list_ctrl";
import styles from "./boarding_pass_page.module.css";
import { BoardingPassRouteCard } from "./boarding_pass_route_card";

addBuiltInTexts(missingPassTexts);

export const provide: Provide<"/boarding_pass"> = (scope) =>
  scope.provide(BoardingPassListCtrl, () => new BoardingPassListCtrl());

/** The boarding passes on this phone, one card for each flight of a booking. */
export default observer(function BoardingPassPage() {
  const passes = useCtrl(BoardingPassListCtrl);
  const { tabs, failure } = passes;
  return (
    <AppPage
      title={translate("boarding_pass_list_title")}
      failure={
        !tabs && failure !== undefined && { ...describeFailure(failure), onRetry: () => passes.load() }
      }
      selfScrolling
    >
      <TripTabsView
        tabs={[translate("boarding_pass_list_upcoming"), translate("boarding_pass_list_past")]}
        tabBarPadding="0 20px"
        label={translate("boarding_pass_list_title")}
        firstTabEntries={useCards(tabs?.upcoming, "upcoming") ?? []}
        secondTabEntries={useCards(tabs?.past, "past")}
        emptyView={tabs && <NoPasses isAwaited={passes.areOnTheirWay} />}
        secondEmptyView={tabs && <NoPasses />}
        onTabChanged={(index) => passes.tellTab(index)}
      />
    </AppPage>
  );
});

/** How many cards are drawn first: as many as fit on a screen. The tab out of sight follows as a whole. */
const FIRST = 5;

function useCards(
  groups: readonly BoardingPassGroup[] = [],
  tab: BoardingPassTabType,
): ReactNode[] | undefined {
  const isFirstPicture = useFirstPicture(groups.length > 0);
  if (isFirstPicture && tab === "past") return undefined;
  return groups
    .slice(0, isFirstPicture ? FIRST : undefined)
    .map((group) => <BoardingPassRouteCard key={boardingPassGroupKey(group)} group={group} tab={tab} />);
}

const NoPasses = observer(function NoPasses({ isAwaited }: { isAwaited?: boolean }) {
  const reason = lacksRoomForPasses() ? "not_kept" : isAwaited ? "on_their_way" : "empty";
  const textOf = (name: string) => translate(`boarding_pass_list_${reason}_${name}`);
  return (
    <div className={styles.empty}>
      <AppImage source={resolveImageSource("no_boarding_passes")} width={200} height={160} />
      <h2 style={textLook({ type: "h5", color: "primary2.base" })}>{textOf("title")}</h2>
      <p style={textLook({ type: "b2bk", color: "primary2.base" })}>{textOf("subtitle")}</p>
      {reason === "empty" && (
        <p style={textLook({ type: "b2bk", color: "primary2.base" })}>
          {translate("boarding_pass_list_empty_elsewhere", { checkIn: translate("nav_bar_checkin") })}
        </p>
      )}
    </div>
  );
});

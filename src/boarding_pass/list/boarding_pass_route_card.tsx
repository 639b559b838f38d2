import { observer } from "mobx-react-lite";
import endedTexts from "#/boarding_pass/details/views/ended_pass_built_in_texts";
import type { BoardingPassGroup } from "#/boarding_pass/stored/boarding_pass_records";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { capitalizeEachWord } from "#/core/capital_letters";
import { usePress } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { holdPicture } from "#/design/base/pictures/held_pictures";
import { TripSummaryCard } from "#/design/cards/content/trip_summary_card";
import { useCtrl } from "#/toolkit/entry_context";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import { BoardingPassListCtrl, type BoardingPassTabType } from "./boarding_pass_list_ctrl";
import styles from "./boarding_pass_route_card.module.css";
import { cityNameForAirport } from "./city_names";

const looks = {
  upcoming: { ground: "bg_upcoming_trip.webp", icon: "one_way_airplane_icon", color: "neutral1.base" },
  ended: { ground: "bg_upcoming_trip_canceled.svg", icon: "one_way_airplane_icon", color: "primary2.base" },
  past: { ground: "bg_upcoming_trip_canceled.svg", icon: "return_airplane_icon", color: "primary2.base" },
};

holdPicture(looks.upcoming.ground);
addBuiltInTexts(endedTexts);

/** The card that leads to the passes of a group. */
export const BoardingPassRouteCard = observer(function BoardingPassRouteCard(card: {
  group: BoardingPassGroup;
  tab: BoardingPassTabType;
}) {
  const { group, tab } = card;
  const { originCode = "", destinationCode = "", boardingPasses = [], pnr } = group;
  const list = useCtrl(BoardingPassListCtrl);
  const { press } = usePress(() => list.openPasses(group, tab));
  const hasEnded = tab === "upcoming" && list.hasEnded(group);
  const { ground, icon, color } = looks[hasEnded ? "ended" : tab];
  const date = list.dayOf(group);
  const isOneOfTwo = list.tabs?.[tab].some(
    (other) =>
      other !== group &&
      other.originCode === group.originCode &&
      other.destinationCode === group.destinationCode &&
      list.dayOf(other) === date,
  );
  // Two bookings on one flight look the same otherwise.
  const heading = [date, isOneOfTwo && pnr].filter(Boolean).join(", ");
  const ending = hasEnded ? translate("boarding_pass_ended_title") : "";
  const cityOf = (code: string) => {
    const city = cityNameForAirport(boardingPasses, code);
    return tab === "upcoming" ? capitalizeEachWord(city) : city;
  };
  return (
    <button
      type="button"
      className={styles.card}
      aria-label={[`${originCode} - ${destinationCode}`, heading, ending].filter(Boolean).join(", ")}
      onClick={press}
    >
      <TripSummaryCard
        outerPadding={0}
        cardMargin={0}
        backgroundView={<img src={resolveResourcePath(ground)} alt="" />}
        leftCode={originCode}
        rightCode={destinationCode}
        codeStyle={{ type: "h3", color }}
        centreIcon={<AppSvgIcon name={icon} size={20} color={color} />}
        headerText={heading}
        labelStyle={{ type: "b3bk", color }}
        leftCaption={cityOf(originCode)}
        rightCaption={cityOf(destinationCode)}
        footerText={ending}
      />
    </button>
  );
});

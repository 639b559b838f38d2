import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { textLook } from "#/design/base/tokens/text_look";
import { translate } from "#/toolkit/translations";
import styles from "./passenger_status_tag.module.css";

const looks = {
  check_in: { icon: "ci_check_circle", iconColour: "semantic1.base", colour: "semantic1.base" },
  out_of_order: { icon: "circle-exclamation", iconColour: "semantic3.base", colour: "primary2.base" },
  partially: { icon: "circle-exclamation", iconColour: "semantic3.base", colour: "primary2.base" },
  unpaid: { icon: "circle-exclamation", iconColour: "semantic3.base", colour: "primary2.base" },
  inhibited: { icon: "circle-exclamation", iconColour: "semantic4.base", colour: "semantic4.base" },
  standby: { icon: "ic_timer", iconColour: "semantic3.base", colour: "primary2.base" },
};

export type PassengerStatus = keyof typeof looks;

/** Where somebody stands with the check-in. */
export const PassengerStatusTag = observer(function PassengerStatusTag({
  status,
}: {
  status: PassengerStatus;
}) {
  const { icon, iconColour, colour } = looks[status];
  return (
    <span className={styles.tag} style={textLook({ type: "b2bk", color: colour })}>
      <AppSvgIcon name={icon} size={14} color={iconColour} />
      <span>{translate(`check_in_journey_announcement_${status}`)}</span>
    </span>
  );
});

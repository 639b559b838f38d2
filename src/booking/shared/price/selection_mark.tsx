import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ownText } from "#/toolkit/own_text";

const colors = { economy: "primary1.base", business: "secondary3.base" };

/** The mark's name for screen readers, in the airline's words and spelling. */
function nameOf(isSelected: boolean, cabin: Props["cabin"]): string {
  if (cabin === "economy") return isSelected ? ownText`selected economy` : ownText`unselected economy`;
  if (cabin === "business") return isSelected ? ownText`selected business` : ownText`unselected business`;
  return isSelected ? ownText`selected` : ownText`unselected`;
}

interface Props {
  isSelected: boolean;
  /** The cabin that gives the mark its colour. */
  cabin?: "economy" | "business";
}

/** The mark that says whether a fare in a list is the chosen one. */
export const SelectionMark = observer(function SelectionMark({ isSelected, cabin }: Props) {
  return (
    <AppSvgIcon
      name={isSelected ? "circle_selected" : "circle_unselected"}
      color={cabin ? colors[cabin] : "neutral2.dark"}
      label={nameOf(isSelected, cabin)}
    />
  );
});

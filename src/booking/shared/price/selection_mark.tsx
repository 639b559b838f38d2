import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";

const colors = { economy: "primary1.base", business: "secondary3.base" };

// What a screen reader says. The wording is the airline's, "busniness" included.
const labels = {
  selected: { any: "selected", economy: "selected economy", business: "selected business" },
  unselected: { any: "unselected", economy: "unselected economy", business: "unselected busniness" },
};

interface Props {
  isSelected: boolean;
  /** Its colour is that of the cabin. */
  cabin?: "economy" | "business";
}

/** Whether a fare in a list is the chosen one. */
export const SelectionMark = observer(function SelectionMark({ isSelected, cabin }: Props) {
  return (
    <AppSvgIcon
      name={isSelected ? "circle_selected" : "circle_unselected"}
      color={cabin ? colors[cabin] : "neutral2.dark"}
      label={labels[isSelected ? "selected" : "unselected"][cabin ?? "any"]}
    />
  );
});

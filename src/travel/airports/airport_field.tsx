import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { TagChip } from "#/design/base/panels/tag_chip";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ChoiceField } from "#/design/forms/fields/choice_field";
import { FieldValue } from "#/design/forms/fields/field_value";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import type { AirportSelection } from "#/travel/searches/flight_search";
import styles from "./airport_field.module.css";

interface Props {
  isDeparture: boolean;
  airport: AirportSelection | undefined;
  showsError: boolean;
  /** Called for a tap. Without it, the airport can't be changed. */
  onTap: (() => unknown) | undefined;
  /** Empties the field. Without it, an airport can only be changed. */
  onClear?: (() => void) | undefined;
}

export const AirportField = observer(function AirportField(field: Props) {
  const { isDeparture, airport, showsError, onTap, onClear } = field;
  const value = airport?.display ?? airport?.tag;
  const canClear = Boolean(value && onClear);
  return (
    <ChoiceField
      name={isDeparture ? ownText`Input Depart` : ownText`Input Arrival`}
      isFilled={Boolean(value)}
      error={translate(isDeparture ? "airport_search_dep_error" : "airport_search_arrival_error")}
      showsError={showsError}
      onTap={onTap}
      aside={
        canClear &&
        onClear && (
          <TapArea label={ownText`Clear Icon`} onTap={onClear}>
            <AppSvgIcon name="circle_xmark" size={20} color="primary1.base" />
          </TapArea>
        )
      }
    >
      <FieldValue
        label={translate(isDeparture ? "airport_search_dep_title" : "airport_search_arrival_title")}
        value={value}
        suffix={
          airport?.tag && (
            <span className={styles.code} data-can-clear={canClear}>
              <TagChip text={airport.tag} padding="2px 6px" />
            </span>
          )
        }
      />
    </ChoiceField>
  );
});

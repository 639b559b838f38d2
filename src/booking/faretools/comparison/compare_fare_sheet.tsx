import { observer } from "mobx-react-lite";
import { useState } from "react";
import { FareAttributeList } from "#/booking/fare/views/fare_attribute_list";
import type { BookingDictionaries } from "#/booking/model/dictionaries";
import type { FareAttributeData } from "#/booking/model/fare_attributes";
import { fareFamilyName } from "#/booking/shared/flights/fare_family_name";
import { openLinkTarget } from "#/core/link_target";
import { TitledSheet } from "#/design/base/panels/titled_sheet";
import { DropdownSelector } from "#/design/forms/fields/dropdown_selector";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./compare_built_in_texts";
import styles from "./compare_fare_sheet.module.css";

addBuiltInTexts(texts);

interface Props {
  /** The codes of the fares to choose from. */
  codes: readonly string[];
  fareFamilies: FareAttributeData["fareFamilies"];
  dictionaries: BookingDictionaries | undefined;
}

const sides = ["first", "second"] as const;

/** Two fares side by side, each chosen from those that the other side doesn't show. */
export const CompareFareSheet = observer(function CompareFareSheet(sheet: Props) {
  const { codes, fareFamilies, dictionaries } = sheet;
  const [chosen, choose] = useState<Partial<Record<(typeof sides)[number], string>>>({});
  return (
    <TitledSheet title={translate("booking_compare_fare_title")}>
      <div className={styles.fares}>
        {sides.map((side) => {
          const other = chosen[side === "first" ? "second" : "first"];
          return (
            <section key={side} className={styles.fare} aria-label={translate(`compare_fare_${side}`)}>
              <div className={styles.choice}>
                <DropdownSelector
                  label={translate(`compare_fare_${side}`)}
                  entries={codes.filter((code) => code !== other)}
                  value={chosen[side]}
                  hint={translate("compare_fare_hint")}
                  onSelected={(code) => choose({ ...chosen, [side]: code })}
                  labelOf={(code) => fareFamilyName(code, fareFamilies, dictionaries)}
                />
              </div>
              <div className={styles.benefits} data-side={side}>
                <FareAttributeList
                  attributes={fareFamilies?.[chosen[side] ?? ""]?.characteristics}
                  onLinkTap={openLinkTarget}
                  boxed
                />
              </div>
            </section>
          );
        })}
      </div>
    </TitledSheet>
  );
});

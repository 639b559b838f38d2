import { observer } from "mobx-react-lite";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { useTitleId } from "#/toolkit/entry_context";
import { showSheet } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import styles from "./fare_tag_sheet.module.css";

/** Opens the sheet that explains the word on the card of a flight. */
export const openFareTagSheet = (tag: string): Promise<unknown> =>
  showSheet(() => <FareTagSheet name={`booking_fare_selection_tag_${tag.toLowerCase()}`} />);

const FareTagSheet = observer(function FareTagSheet({ name }: { name: string }) {
  return (
    <BottomSheetPanel header={<SheetHandle />} fillContent={false}>
      <div className={styles.sheet}>
        <h2 id={useTitleId()}>{translate(`${name}_title`)}</h2>
        <p>{translate(`${name}_desc`)}</p>
      </div>
    </BottomSheetPanel>
  );
});

import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { useTitleId } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./sitter_list_sheet.module.css";

interface Props {
  travellers: readonly { readonly id: string }[];
  /** Draws the card of a traveller, by the place among them. */
  drawCard: (traveller: number) => ReactNode;
  /** What stays in sight below the list. */
  footer?: ReactNode;
}

/** Who sits where, at a glance. */
export const SitterListSheet = observer(function SitterListSheet({ travellers, drawCard, footer }: Props) {
  return (
    <BottomSheetPanel header={<SheetHandle />} fillContent={false} contentPadding={0}>
      <h2 id={useTitleId()} className={styles.title}>
        {translate("check_in_seat_selection_passengers_popup_title")}
      </h2>
      <ul className={styles.list}>
        {travellers.map(({ id }, place) => (
          <li key={id}>{drawCard(place)}</li>
        ))}
      </ul>
      <div className={styles.total}>{footer}</div>
    </BottomSheetPanel>
  );
});

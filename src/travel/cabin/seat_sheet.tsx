import { observer } from "mobx-react-lite";
import type { ComponentProps, ReactNode } from "react";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { SeatFacts } from "./seat_facts";
import styles from "./seat_sheet.module.css";

interface Props extends ComponentProps<typeof SeatFacts> {
  /** What people have to know before they choose. */
  notices: ReactNode;
  actions: ReactNode;
}

/** All that counts for the choice of a seat, and the choice itself. */
export const SeatSheet = observer(function SeatSheet({ notices, actions, ...facts }: Props) {
  return (
    <BottomSheetPanel header={<SheetHandle />} fillContent={false} contentPadding={0}>
      <SeatFacts {...facts} />
      <div className={styles.notices}>{notices}</div>
      <div className={styles.actions}>{actions}</div>
    </BottomSheetPanel>
  );
});

export const SeatSheetText = observer(function SeatSheetText({
  heading,
  text,
}: {
  heading: string;
  text: string;
}) {
  return (
    <div className={styles.block}>
      <h3>{heading}</h3>
      <p>{text}</p>
    </div>
  );
});

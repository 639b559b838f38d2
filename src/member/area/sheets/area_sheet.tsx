import type { ReactNode } from "react";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { ownText } from "#/toolkit/own_text";
import { showSheet } from "#/toolkit/panels";

/** A sheet of the member area, as high as what it holds. */
export const showMemberAreaSheet = (draw: (close: () => void) => ReactNode): Promise<unknown> =>
  showSheet<never>((close) => (
    <BottomSheetPanel
      fillContent={false}
      header={<SheetHandle label={ownText`Pelora Bottom Sheet`} />}
      contentPadding="16px 24px 24px"
    >
      {draw(() => close())}
    </BottomSheetPanel>
  ));

import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { BottomSheetPanel, SheetHandle } from "#/design/base/panels/bottom_sheet_panel";
import { LinkedText } from "#/design/base/texts/linked_text";
import { useTitleId } from "#/toolkit/entry_context";
import { showSheet } from "#/toolkit/panels";
import styles from "./info_sheet.module.css";

interface Texts {
  /** What a screen reader calls the handle. */
  readonly handle: string;
  readonly title: string;
  readonly content: string;
  readonly confirm: string;
  /** The text of the link behind the content. */
  readonly link?: string;
}

type Way = "confirm" | "link";

/**
 * Explains a part of the member's details. Answers which way on people have taken. With `fits`, the sheet is only as high as
 * its content.
 */
export const showInfoSheet = (texts: Texts, { fits = false } = {}): Promise<Way | undefined> =>
  showSheet<Way>(
    (close) => <InfoSheet {...texts} fits={fits} onClose={close} />,
    fits ? {} : { height: 0.675 },
  );

const InfoSheet = observer(function InfoSheet(sheet: Texts & { fits: boolean; onClose: (way: Way) => void }) {
  const { content, link, onClose } = sheet;
  return (
    <BottomSheetPanel fillContent={!sheet.fits} header={<SheetHandle label={sheet.handle} />}>
      <div className={styles.sheet}>
        <h2 id={useTitleId()}>{sheet.title}</h2>
        <LinkedText
          text={link ? `${content} @link` : content}
          spans={link ? [{ key: "link", text: link, onTap: () => onClose("link") }] : []}
        />
        <AppButton label={sheet.confirm} width="100%" padding="15px" onPress={() => onClose("confirm")} />
      </div>
    </BottomSheetPanel>
  );
});

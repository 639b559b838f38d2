import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppDialog } from "#/design/base/panels/app_dialog";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { showDialog } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import styles from "./trip_summary_confirm_dialog.module.css";

interface Question {
  readonly title: string;
  readonly message: string;
  readonly confirmLabel: string;
}

/** Answers whether people have agreed; nothing when they have dismissed the question. */
export const showTripSummaryConfirmDialog = (question: Question): Promise<boolean | undefined> =>
  showDialog<boolean>((close) => <ConfirmDialog {...question} onAnswer={close} />);

const ConfirmDialog = observer(function ConfirmDialog({
  title,
  message,
  confirmLabel,
  onAnswer,
}: Question & { onAnswer: (isConfirmed: boolean) => void }) {
  return (
    <AppDialog
      title={
        <span className={styles.title}>
          {title}
          <TapArea label={`close ${title}`} onTap={() => onAnswer(false)}>
            <AppSvgIcon name="icon_close" color="primary2.base" />
          </TapArea>
        </span>
      }
      message={message}
      primaryButton={<AppButton label={confirmLabel} padding="15px" onPress={() => onAnswer(true)} />}
      secondaryButton={
        <AppSecondaryButton
          label={translate("booking_cancel")}
          padding="15px"
          onPress={() => onAnswer(false)}
        />
      }
    />
  );
});

import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { BusyActionWrapper } from "#/design/forms/waiting/busy_action_wrapper";
import { translate } from "#/toolkit/translations";

/** The button for a PDF. It gives way to the loading animation until the PDF is there. */
export const BoardingPassDownloadButton = observer(function BoardingPassDownloadButton(button: {
  onDownload: () => Promise<void>;
}) {
  return (
    <BusyActionWrapper>
      {(setBusy) => (
        <AppButton
          label={translate("check_in_boarding_pass_download")}
          labelStyle={{ type: "h6", color: "neutral1.base" }}
          padding="15px 30px"
          width="100%"
          onPress={async () => {
            setBusy(true);
            await button.onDownload().finally(() => setBusy(false));
          }}
        />
      )}
    </BusyActionWrapper>
  );
});

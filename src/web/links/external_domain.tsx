import { observer } from "mobx-react-lite";
import { readAddress } from "#/core/addresses";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppDialog } from "#/design/base/panels/app_dialog";
import { showDialog } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import { includesHost, readWebConfig } from "./web_config";

/** Whether an address may open: people are asked before they leave the airline's own sites. */
export async function confirmExternalDomain(address: string): Promise<boolean> {
  const { enableExternalDomainPrompt, domains } = readWebConfig();
  if (!enableExternalDomainPrompt || isInternalDomain(address, domains?.internal ?? [])) return true;
  const isLeaving = await showDialog<boolean>((close) => <LeavingQuestion onAnswer={close} />);
  return isLeaving ?? false;
}

/** A site belongs to the airline when the last two labels of its host do. */
export function isInternalDomain(address: string, internal: readonly string[]): boolean {
  const labels = readAddress(address)?.hostname.split(".") ?? [];
  return labels.length > 1 && includesHost(internal, labels.slice(-2).join("."));
}

const LeavingQuestion = observer(function LeavingQuestion(props: { onAnswer: (isLeaving: boolean) => void }) {
  return (
    <AppDialog
      title={translate("alert_confirmation")}
      message={translate("redirection_prompt_close")}
      secondaryButton={
        <AppSecondaryButton label={translate("redirection_negative")} onPress={() => props.onAnswer(false)} />
      }
      primaryButton={
        <AppButton label={translate("redirection_positive")} onPress={() => props.onAnswer(true)} />
      }
    />
  );
});

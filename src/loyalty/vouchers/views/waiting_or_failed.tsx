import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import type { FailureTexts } from "#/core/http/describe_failure";
import { ErrorStateView } from "#/design/base/notices/error_state_view";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { translate } from "#/toolkit/translations";
import { NoVouchers } from "./no_vouchers";

interface Props {
  isLoading: boolean;
  failure: FailureTexts | undefined;
  onRetry: () => unknown;
  placeholder?: ReactNode;
  /** The key of what people read when there are none. */
  empty?: string;
}

/** What stands in the place of categories that are on their way, couldn't be read, or don't exist. */
export const WaitingOrFailed = observer(function WaitingOrFailed(view: Props) {
  const { isLoading, failure, onRetry, placeholder = null } = view;
  const { empty = "zq_voucher_revamp_empty_list_title" } = view;
  if (isLoading) return placeholder;
  if (!failure) return <NoVouchers title={translate(empty)} />;
  return (
    <ErrorStateView
      image={buildPngAssetImage("general-error", 200)}
      title={failure.title}
      message={failure.message}
      buttonLabel={translate("alert_try_again")}
      onRetry={onRetry}
    />
  );
});

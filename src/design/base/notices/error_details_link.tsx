import { observer } from "mobx-react-lite";
import { useState } from "react";
import type { ErrorDetails } from "#/core/report/error_report";
import { errorText } from "#/core/report/report_cleaner";
import { usePress } from "#/design/base/buttons/use_press";
import { translate } from "#/toolkit/translations";
import { copyErrorDetails } from "./copy_error_details";
import styles from "./error_details_link.module.css";

/** What went wrong in the system's own words. A tap copies it for support. */
export const ErrorDetailsLink = observer(function ErrorDetailsLink({ details }: { details: ErrorDetails }) {
  const [copied, setCopied] = useState(false);
  const { press } = usePress(async () => {
    if (await copyErrorDetails(details)) setCopied(true);
  });
  return (
    <button
      type="button"
      className={styles.link}
      data-copied={copied || undefined}
      aria-description={translate("error_details_copy")}
      onClick={press}
    >
      <span>{errorText(details.error)}</span>
    </button>
  );
});

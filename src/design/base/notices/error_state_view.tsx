import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import type { ErrorDetails } from "#/core/report/error_report";
import { AppButton } from "#/design/base/buttons/app_button";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { ErrorDetailsLink } from "./error_details_link";
import styles from "./error_state_view.module.css";

interface Props {
  /** The picture above the texts: `buildPngAssetImage("general-error", 200)`. */
  image: ReactNode;
  title?: string;
  errorCode?: string;
  message?: string;
  /** The reference by which support finds the failed call. */
  reference?: string;
  buttonLabel: string;
  onRetry: () => unknown;
  /** Whether the page tries again just now. */
  isLoading?: boolean;
  errorDetails?: ErrorDetails;
  /** What stands below the button, such as another way on. */
  children?: ReactNode;
}

/** Takes the place of a page's content that couldn't be loaded. */
export const ErrorStateView = observer(function ErrorStateView(failure: Props) {
  const { image, title, errorCode, message, reference, buttonLabel, onRetry, isLoading, errorDetails } =
    failure;
  return (
    <div className={styles.view}>
      {image}
      {/* New after each try, so that a second failure is read out, too. */}
      <div key={isLoading ? "loading" : "failed"} role={isLoading ? undefined : "alert"}>
        <p className={styles.title}>{title}</p>
        {errorCode && <p className={styles.code}>(Err:{errorCode})</p>}
        {message && <p>{message}</p>}
        {reference && <p className={styles.reference}>({reference})</p>}
      </div>
      {isLoading ? (
        <div className={styles.loading}>
          <LoadingAnimationView size={50} />
        </div>
      ) : (
        <div className={styles.button}>
          <AppButton
            label={buttonLabel}
            labelStyle={{ type: "h5", color: "neutral1.base" }}
            padding="15px 30px"
            onPress={onRetry}
          />
          {failure.children}
        </div>
      )}
      {errorDetails && <ErrorDetailsLink details={errorDetails} />}
    </div>
  );
});

import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import type { SheetContent } from "#/booking/pricedetails/sheet_content";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { ErrorStateView } from "#/design/base/notices/error_state_view";
import { AppImage } from "#/design/base/pictures/app_image";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { translate } from "#/toolkit/translations";
import styles from "./sheet_tab.module.css";

interface Props<Content> {
  of: SheetContent<Content>;
  children: (content: Content) => ReactNode;
}

/** The content that has been loaded, or how far that is. */
export const Loaded = observer(function Loaded<Content>({ of, children }: Props<Content>) {
  const { isLoading, error, content } = of;
  if (isLoading) {
    return (
      <div className={styles.middle} aria-busy>
        <LoadingAnimationView />
      </div>
    );
  }
  if (error || content === undefined) {
    return (
      <div className={styles.middle}>
        <ErrorStateView
          image={
            <AppImage source={resolveResourcePath("fare-conditions-error.webp")} width={191} height={143} />
          }
          title={error?.title}
          message={error?.description}
          buttonLabel={translate("booking_fare_conditions_cta_refresh")}
          onRetry={() => of.load()}
        />
      </div>
    );
  }
  return children(content);
}) as <Content>(props: Props<Content>) => ReactNode;

import { observer } from "mobx-react-lite";
import { type ComponentProps, memo, type ReactNode, type RefObject, useEffect, useRef } from "react";
import { AppToolbar } from "#/design/base/bars/app_toolbar";
import { ToolbarBackButton } from "#/design/base/bars/toolbar_back_button";
import { ErrorStateView } from "#/design/base/notices/error_state_view";
import { cssColor } from "#/design/base/pictures/css_values";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { buildPngAssetImage } from "#/design/base/pictures/png_asset_image";
import { RefreshableView } from "#/design/base/refresh/refreshable_view";
import { translate } from "#/toolkit/translations";
import styles from "./app_page.module.css";

/** What a page says in place of content that couldn't be loaded: `{ ...describeFailure(error), onRetry }`. */
type PageFailure = Partial<ComponentProps<typeof ErrorStateView>> & { onRetry: () => unknown };

interface Props {
  /** The title in the bar. It names the page. */
  title?: string;
  /** The control at the start of the bar; without it, the way back. `null` for a page that has none, as in a tab. */
  leading?: ReactNode;
  /** The control at the end of the bar, such as `<ToolbarCloseButton />`. */
  trailing?: ReactNode;
  /** What stands in place of the bar, where a page has more to show. */
  bar?: ReactNode;
  /** What stands there for as long as the content doesn't: `true`, or a view in its shape. */
  loading?: ReactNode;
  /** Why the content couldn't be loaded. It comes before `loading`. */
  failure?: PageFailure | "" | false | undefined;
  /** What pulling the page down loads anew. */
  onRefresh?: () => Promise<unknown>;
  /** Whether pulling does nothing for now. */
  refreshRests?: boolean;
  /** What stays at the bottom, above the keyboard. It comes with the content. */
  footer?: ReactNode;
  /** The ground of the page, as a token name. */
  color?: string;
  /** Whether the content scrolls by itself, such as tabs, a letter list or a page of the web. It gets all the room there is. */
  selfScrolling?: boolean;
  children?: ReactNode;
}

/** What a page stands in: the bar, what scrolls below it, and what stays at the bottom. */
export const AppPage = memo(function AppPage(page: Props) {
  const { title = "", leading = <ToolbarBackButton title={title} />, trailing } = page;
  const { loading, failure, onRefresh, footer, color } = page;
  const isReady = !loading && !failure;
  const content = isReady ? page.children : <Waiting loading={loading} failure={failure} />;
  return (
    <div className={styles.page} style={{ background: color && cssColor(color) }}>
      <div className={styles.bar}>
        {page.bar ?? <AppToolbar title={title} leading={leading} trailing={trailing} />}
      </div>
      <div
        ref={useKeyboardScrolling()}
        className={styles.content}
        data-pulled={Boolean(onRefresh)}
        data-still={page.selfScrolling && isReady}
        data-has-footer={Boolean(footer) && isReady}
        aria-busy={Boolean(loading && !failure)}
      >
        {onRefresh ? (
          <RefreshableView onRefresh={onRefresh} rests={page.refreshRests}>
            {content}
          </RefreshableView>
        ) : (
          content
        )}
      </div>
      {footer && isReady && <div className={styles.footer}>{footer}</div>}
    </div>
  );
});

/**
 * Lets keys scroll the content. They scroll what has the focus in it. Where nothing takes it, the text itself does, as newer
 * browsers have it anyway.
 */
function useKeyboardScrolling(): RefObject<HTMLDivElement | null> {
  const content = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const text = content.current;
    if (!text?.querySelector("a, button, input, select, textarea, [tabindex]"))
      text?.setAttribute("tabindex", "0");
    // Whoever has waited there stays there once the controls have come.
    else if (text === document.activeElement) text.tabIndex = -1;
    else text.removeAttribute("tabindex");
  });
  return content;
}

const Waiting = observer(function Waiting({ loading, failure }: Pick<Props, "loading" | "failure">) {
  if (!failure && loading !== true) return loading;
  return (
    <div className={styles.middle}>
      {failure ? (
        <ErrorStateView
          image={buildPngAssetImage("general-error", 200)}
          title={translate("error_general")}
          buttonLabel={translate("alert_try_again")}
          {...failure}
        />
      ) : (
        <LoadingAnimationView />
      )}
    </div>
  );
});

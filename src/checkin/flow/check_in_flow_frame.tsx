import { observer } from "mobx-react-lite";
import { type ReactNode, type RefObject, useLayoutEffect, useRef } from "react";
import type { CheckInErrorInfo } from "#/checkin/service/check_in_errors";
import { ErrorStateView } from "#/design/base/notices/error_state_view";
import { AppPage } from "#/design/base/page/app_page";
import { ToolbarCloseButton } from "#/design/base/page/toolbar_close_button";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { InputBlocker } from "#/design/forms/waiting/input_blocker";
import { useCtrl, useEntry } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { CheckInFlowCtrl } from "./check_in_flow_ctrl";
import styles from "./check_in_flow_frame.module.css";
import { CheckInFlowHeader } from "./check_in_flow_header";

interface Props {
  loading?: boolean;
  /** Why the content isn't there. */
  error?: CheckInErrorInfo | undefined;
  onRetry?: () => unknown;
  /** What the content is about. People begin with something else at the top of the page. */
  subject?: unknown;
  /** Whether nothing reacts for now. */
  isBlocked?: boolean;
  footer?: ReactNode;
  /** The content. It is also drawn while something loads: hidden, it is there again at once. */
  children?: ReactNode;
}

/** What each step stands in. The journey stays in sight while its content is on the way. */
export const CheckInFlowFrame = observer(function CheckInFlowFrame(frame: Props) {
  const { loading, error, onRetry = () => {}, isBlocked, footer, children } = frame;
  const flow = useCtrl(CheckInFlowCtrl);
  const title = translate("check_in_journey_selection_title");
  return (
    <AppPage
      title={title}
      trailing={<ToolbarCloseButton label={ownText`close ${title}`} onPress={() => flow.leave()} />}
      footer={footer}
    >
      <div ref={useFreshStart(frame.subject)} className={styles.page} aria-busy={loading}>
        {flow.journey && <CheckInFlowHeader journey={flow.journey} />}
        {error ? (
          <ErrorStateView
            image={<AppSvgIcon name="ci_ic_error_page" size={160} />}
            title={error.title}
            message={error.description}
            buttonLabel={translate("check_in_error_page_button")}
            onRetry={onRetry}
          />
        ) : (
          loading && (
            <div className={styles.loading}>
              <LoadingAnimationView />
            </div>
          )
        )}
        {children}
        {isBlocked && <InputBlocker />}
      </div>
    </AppPage>
  );
});

/** Keys and screen readers go on at the heading that can take the focus, or wait for it. */
function useFreshStart(subject: unknown): RefObject<HTMLDivElement | null> {
  const { focus } = useEntry();
  const view = useRef<HTMLDivElement>(null);
  const shown = useRef(subject);
  useLayoutEffect(() => {
    if (shown.current === subject) return;
    shown.current = subject;
    view.current?.scrollIntoView({ block: "start", behavior: "instant" });
    const headings = view.current?.querySelectorAll<HTMLElement>("h2[tabindex]") ?? [];
    focus.goOnAt([...headings].find((heading) => !heading.closest("[hidden]")));
  }, [focus, subject]);
  return view;
}

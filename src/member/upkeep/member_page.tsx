import { reaction } from "mobx";
import { observer } from "mobx-react-lite";
import { type ComponentProps, useEffect, useRef } from "react";
import { AppPage } from "#/design/base/page/app_page";
import { requestSignIn } from "#/member/session/sign_in_request";
import { hasSession } from "#/member/session/signed_in";
import { appNavigator } from "#/toolkit/navigator";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import texts from "./upkeep_built_in_texts";

addBuiltInTexts(texts);

/**
 * What a page stands in that shows a member's own. Once the session has ended, people can sign in from here, and the page goes on. What
 * they had entered waits in its controller: `keepForMember`.
 */
export const MemberPage = observer(function MemberPage(page: ComponentProps<typeof AppPage>) {
  return useSessionHasEnded() ? (
    <AppPage
      title={page.title ?? ""}
      failure={{
        title: translate("member_page_signed_out"),
        message: translate("member_page_signed_out_desc"),
        buttonLabel: translate("alert_login"),
        onRetry: () => requestSignIn(appNavigator.currentRouteName),
      }}
    />
  ) : (
    <AppPage {...page} />
  );
});

function useSessionHasEnded(): boolean {
  const wasMember = useRef(false);
  wasMember.current ||= hasSession();
  // A field hands over what was typed last as soon as it loses the focus.
  useEffect(
    () =>
      reaction(hasSession, (isMember) => isMember || (document.activeElement as HTMLElement | null)?.blur()),
    [],
  );
  return wasMember.current && !hasSession();
}

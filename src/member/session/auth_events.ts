import { buildAnalyticsEvent } from "#/analytics/commerce_events";
import { sendEdgeEvent } from "#/analytics/edge/edge_events";

interface AuthEvent {
  readonly route: string;
  readonly name: string;
  readonly status: string;
  readonly type: string;
  readonly siteSection?: string;
  readonly attributes?: Readonly<Record<string, string>>;
}

/** Tells analytics that somebody signed in, signed out or proved who they are. Answers whether it was sent. */
export function trackAuthEvent({ route, siteSection = "zq:app", ...event }: AuthEvent): boolean {
  return sendEdgeEvent(() =>
    buildAnalyticsEvent({ pageName: route, event: "userEvent", siteSection, ...event }),
  );
}

const authentication = { status: "success", type: "authentication" };

export const trackLoginSuccess = (route: string, attributes?: AuthEvent["attributes"]): boolean =>
  trackAuthEvent({ ...authentication, name: "login_success", route, attributes });

export const trackLogoutSuccess = (route: string, attributes?: AuthEvent["attributes"]): boolean =>
  trackAuthEvent({ ...authentication, name: "logout_success", route, attributes });

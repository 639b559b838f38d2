import { DESK } from "../core/addresses";
import { slot } from "../core/browsers";

/** The list of events for people; with ".json" behind it, for tests. */
export const EVENTS = `${DESK}/events`;
export const FORGET_EVENTS = `${EVENTS}/forget`;

/** What the app has told of its use. The reports of the airline are built on it. */
export interface LoggedEvent {
  readonly at: string;
  /** The kind of the event, such as "web.webpagedetails.pageViews", or the name of an action. */
  readonly kind: string;
  readonly page: string;
  readonly element: string;
  readonly body: unknown;
}

const MOST_EVENTS = 500;

/** The newest event comes first. */
export const eventLog = slot<LoggedEvent[]>(() => []);

interface Sent {
  readonly event?: {
    readonly xdm?: {
      readonly eventType?: string;
      readonly _talvora?: {
        readonly pageInfo?: { readonly pageName?: string };
        readonly clickInfo?: { readonly componentName?: string };
        readonly errorInfo?: { readonly errorDetails?: string };
      };
    };
    readonly data?: { readonly action?: string };
  };
}

export function logEvent(events: LoggedEvent[], body: unknown): void {
  const { xdm, data } = (body as Sent | null)?.event ?? {};
  const { pageInfo, clickInfo, errorInfo } = xdm?._talvora ?? {};
  events.unshift({
    at: new Date().toISOString(),
    kind: data?.action ?? xdm?.eventType ?? "",
    page: pageInfo?.pageName ?? "",
    element: clickInfo?.componentName ?? errorInfo?.errorDetails ?? "",
    body,
  });
  events.length = Math.min(events.length, MOST_EVENTS);
}

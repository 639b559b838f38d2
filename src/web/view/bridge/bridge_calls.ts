import { logDebug } from "#/core/report/app_log";
import type { BridgeCall } from "#/platform/web_view_contract";
import type { BridgeResult, JsBridgeHandler } from "./bridge";
import { BridgeDebouncer } from "./bridge_debouncer";
import { mayCall, type OpenedPage } from "./who_may_call";

/** The calls that reach one web view. */
export class BridgeCalls {
  readonly #handlers: ReadonlyMap<string, readonly [JsBridgeHandler, BridgeDebouncer]>;
  readonly #opened: OpenedPage;
  readonly #onResult: (result: BridgeResult, handler: JsBridgeHandler) => void;

  constructor(
    handlers: readonly JsBridgeHandler[],
    opened: OpenedPage,
    onResult: (result: BridgeResult, handler: JsBridgeHandler) => void,
  ) {
    this.#handlers = new Map(
      handlers.map((handler) => [handler.name, [handler, new BridgeDebouncer(handler.delay)]]),
    );
    this.#opened = opened;
    this.#onResult = onResult;
  }

  /** What the calling page gets. Never rejects. */
  async answer(call: BridgeCall): Promise<unknown> {
    const [handler, debouncer] = this.#handlers.get(call.handler) ?? [];
    // This comes before the debouncer: a stranger's call must not push a waiting one aside.
    if (!handler || !debouncer || !mayCall(handler.callers, call, this.#opened)) {
      const place = call.isTopDocument ? "" : " in an inner frame";
      logDebug(`WebView refused ${handler?.name ?? "an unknown handler"} to ${call.origin}${place}`);
      return null;
    }
    return debouncer.run(() => this.#run(handler, call.args));
  }

  async #run(handler: JsBridgeHandler, args: readonly unknown[]): Promise<unknown> {
    logDebug(`running bridge process ${handler.name}`);
    try {
      const result = await handler.handle(args);
      if (result === undefined) logDebug("WebView Result form bridge not recognised");
      if (!result) return null;
      const { response, convert } = result;
      if (response === undefined || response === null) {
        this.#onResult(result, handler);
        return null;
      }
      return convert === "jsonString" ? JSON.stringify(response) : response;
    } catch (error) {
      logDebug(`WebView ${handler.name} has failed`, error);
      return null;
    }
  }
}

import * as v from "valibot";
import { InitialisationData, type InitialisationRequest } from "#/booking/model/initialisation";
import { buildApiErrorMap } from "#/core/http/api_error";
import type { BaseService } from "#/core/http/base_service";
import { optional } from "#/core/records";
import { EngineAddresses } from "./engine_addresses";

export interface InitialisationResult {
  /** The token of the session. None when the engine sent none along. */
  readonly sessionToken: string | undefined;
  readonly data: InitialisationData | undefined;
}

const InitialisationAnswer = v.object({ data: optional(InitialisationData) });

/** Opens a booking session. With "keepSession" the engine keeps the booking and gives it a new token. */
export async function initialiseBookingSession(
  service: Pick<BaseService, "call">,
  request: InitialisationRequest | undefined,
  signal?: AbortSignal,
): Promise<InitialisationResult> {
  const { headers, body } = await service.call(EngineAddresses.initialisation, {
    method: "post",
    changes: undefined,
    headers: { "client-channel": "xob-app" },
    body: request,
    decoder: InitialisationAnswer,
    emptyResult: {},
    signal,
  });
  const { "session-token": sessionToken } = headers;
  // The token says that there is a session. There may be nothing else to say.
  if (!sessionToken && !body.data)
    throw buildApiErrorMap(
      { tag: "format", message: "No session was opened" },
      { url: EngineAddresses.initialisation },
    );
  return { sessionToken, data: body.data };
}

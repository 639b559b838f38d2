import { resolveResourcePath } from "#/core/assets/resource_kit";
import type { HttpAnswer } from "#/platform/airline_http";

/** The answer of mock mode: a file that lies with the feature. */
export async function loadMockAnswer(asset: string): Promise<HttpAnswer> {
  const file = await fetch(resolveResourcePath(asset));
  return { status: 200, statusText: "", headers: {}, text: await file.text() };
}

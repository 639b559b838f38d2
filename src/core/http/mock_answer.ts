import type { HttpAnswer } from "../../platform/airline_http";
import { resolveResourcePath } from "../assets/resource_kit";

/** The answer of mock mode: a file that lies with the feature. */
export async function loadMockAnswer(asset: string): Promise<HttpAnswer> {
  const file = await fetch(resolveResourcePath(asset));
  return { status: 200, statusText: "", headers: {}, text: await file.text() };
}

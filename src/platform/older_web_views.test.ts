import { expect, test, vi } from "vitest";

test("what an older web view lacks is replaced: calls end in time, and covered parts are inert", async () => {
  const { timeout, any, prototype } = AbortSignal;
  Reflect.deleteProperty(AbortSignal, "timeout");
  Reflect.deleteProperty(AbortSignal, "any");
  Reflect.deleteProperty(prototype, "throwIfAborted");
  Reflect.deleteProperty(HTMLElement.prototype, "inert");
  await import("./older_web_views");
  expect([AbortSignal.timeout, AbortSignal.any]).not.toEqual([timeout, any]);

  const page = new AbortController();
  const ofCall = AbortSignal.any([page.signal, AbortSignal.timeout(50)]);
  expect(() => ofCall.throwIfAborted()).not.toThrow();
  await vi.waitFor(() => expect(ofCall.aborted).toBe(true));
  expect(() => ofCall.throwIfAborted()).toThrow(expect.objectContaining({ name: "TimeoutError" }));
  page.abort();
  expect(AbortSignal.any([AbortSignal.timeout(50), page.signal]).reason).toBe(page.signal.reason);

  const covered = document.createElement("div");
  const button = covered.appendChild(document.createElement("button"));
  document.body.append(covered);
  button.focus();
  covered.inert = true;
  await vi.waitFor(() => expect(document.activeElement).toBe(document.body));
  expect(getComputedStyle(button).pointerEvents).toBe("none");
  covered.inert = false;
  await vi.waitFor(() => expect(covered.outerHTML).toBe("<div><button></button></div>"));
});

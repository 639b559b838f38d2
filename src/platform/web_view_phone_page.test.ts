import { expect, test, vi } from "vitest";
import script from "/android/app/src/main/assets/web_view_page.js?raw";

interface Told {
  readonly type: string;
  readonly [key: string]: unknown;
}

/** Lets the script take this page for the top document of a web view. */
function run(protocol = "https:") {
  const told: Told[] = [];
  const appMessages = {
    onmessage: (_answer: { data: string }) => {},
    postMessage: (text: string) => void told.push(JSON.parse(text)),
  };
  const view: { appMessages: typeof appMessages; appWebView?: { callHandler(...args: unknown[]): unknown } } =
    {
      appMessages,
    };
  new Function("window", "top", "location", script)(view, view, { protocol });
  return { told, appMessages, callHandler: view.appWebView?.callHandler };
}

test("each call gets its own answer", async () => {
  const { told, appMessages, callHandler } = run();
  const answers = [callHandler?.("first", { a: 1 }), callHandler?.("second")];
  expect(told).toEqual([
    { type: "document" },
    { type: "call", call: 1, handler: "first", args: [{ a: 1 }] },
    { type: "call", call: 2, handler: "second", args: [] },
  ]);
  for (const call of [2, 1]) appMessages.onmessage({ data: JSON.stringify({ call, answer: `to ${call}` }) });
  expect(await Promise.all(answers)).toEqual(["to 1", "to 2"]);
});

test("hands over what the page has made, though the page lets go of it at once", async () => {
  const { told } = run();
  const url = URL.createObjectURL(new Blob(["Our rules"]));
  const link = Object.assign(document.createElement("a"), { href: url, download: "rules.txt" });
  link.dispatchEvent(new MouseEvent("click"));
  URL.revokeObjectURL(url);
  await vi.waitFor(() =>
    expect(told).toContainEqual({ type: "file", url, fileName: "rules.txt", content: btoa("Our rules") }),
  );
});

test("the web view's own page for a failed load isn't taken for a document", () => {
  expect(run("chrome-error:").told).toEqual([]);
});

import { expect, test, vi } from "vitest";

const PHONE_WITHOUT_ANSWERS = `{
  PluginHeaders: [{ name: "Preferences", methods: [{ name: "readAll", rtype: "promise" }] }],
  nativePromise: () => new Promise(() => {}),
}`;

const PHONE_WITH_LARGE_TYPE = `{
  PluginHeaders: [{ name: "TextSize", methods: [{ name: "read", rtype: "promise" }, { name: "addListener" }] }],
  nativePromise: async () => ({ scale: 1.5 }),
  nativeCallback: (plugin, method, options, tell) => void (window.changeTextSize = tell),
}`;

/** Starts the app on a phone with these halves. */
function startOn(phone: string): Window & { changeTextSize?: (size: { scale: number }) => void } {
  const frame = document.body.appendChild(document.createElement("iframe"));
  const app = frame.contentDocument as Document;
  app.open();
  app.write(`<div id="launch_screen"></div><div id="app"></div>
    <script>
      Capacitor = ${phone};
      // Of the tests, only their page knows this.
      __vitest_browser_runner__ = { wrapDynamicImport: (load) => load() };
    </script>
    <script type="module" src="/src/app/main.tsx"></script>`);
  app.close();
  return frame.contentWindow as Window;
}

test("when the phone never hands out the settings, people read so and can try again", async () => {
  const { document: app } = startOn(PHONE_WITHOUT_ANSWERS);
  await vi.waitFor(() => {
    expect(app.querySelector("button")?.textContent).toBe("Try again");
    expect(app.getElementById("launch_screen")).toBeNull();
  }, 50_000);
}, 60_000);

test("the first page has the phone's size of type already, and follows it", async () => {
  const app = startOn(PHONE_WITH_LARGE_TYPE);
  const size = () => getComputedStyle(app.document.documentElement).fontSize;
  await vi.waitFor(() => expect(app.document.querySelector("main")).not.toBeNull(), 50_000);
  expect(size()).toBe("24px");
  app.changeTextSize?.({ scale: 1 });
  expect(size()).toBe("16px");
  // Beyond that, pages would no longer hold.
  app.changeTextSize?.({ scale: 3.2 });
  expect(size()).toBe("32px");
}, 60_000);

import { expect, test, vi } from "vitest";

const PHONE_WITHOUT_ANSWERS = `{
  PluginHeaders: [{ name: "Preferences", methods: [{ name: "keys", rtype: "promise" }] }],
  nativePromise: () => new Promise(() => {}),
}`;

test("when the phone never hands out the settings, people read so and can try again", async () => {
  const frame = document.body.appendChild(document.createElement("iframe"));
  const app = frame.contentDocument as Document;
  app.open();
  app.write(`<div id="launch_screen"></div><div id="app"></div>
    <script>Capacitor = ${PHONE_WITHOUT_ANSWERS}</script>
    <script type="module" src="/src/app/main.tsx"></script>`);
  app.close();
  await vi.waitFor(() => {
    expect(app.querySelector("button")?.textContent).toBe("Try again");
    expect(app.getElementById("launch_screen")).toBeNull();
  }, 50_000);
}, 60_000);

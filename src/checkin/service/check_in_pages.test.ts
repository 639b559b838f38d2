import { beforeAll, expect, test, vi } from "vitest";
import analyticsStep from "#/analytics/analytics_step";
import { setTranslations } from "#/toolkit/translations";
import { trackedEvents } from "#standin/analytics/event_log_client";
import { mapCheckInError } from "./check_in_errors";
import { trackCheckInProductAdd } from "./check_in_tracking";
import { StepSelectionController } from "./step_selection_controller";

beforeAll(async () => {
  await analyticsStep.run();
  setTranslations("app", { en_GB: { dsp_error_code: "(@code)", dsp_error_desc_700015: "First name" } });
});

const keys = { defaultTitle: "Oh", defaultDescription: "Not now" };
const withoutCode = { titleKey: "Wait", descKey: "Refresh" };

test.each([
  ["a code with its own text", { code: "700015" }, { withoutCode }, undefined, "First name (700015)", false],
  ["any other code", { code: "5" }, { withoutCode }, "Oh", "Not now (5)", false],
  ["no connection", { code: "", tag: "no_internet" }, {}, "Oh", "No internet", true],
  [
    "the same in a page's own words",
    { code: "", tag: "no_internet" },
    { withoutCode },
    "Wait",
    "Refresh",
    true,
  ],
  ["nothing that was caught", undefined, {}, "Oh", "Not now", true],
])("%s", (_, failure, options, title, description, canRetry) => {
  const info = mapCheckInError(failure, "/check_in", { ...keys, ...options });
  expect(info).toMatchObject({ title, description, canRetry });
});

test("two products are one addition to the basket", async () => {
  trackCheckInProductAdd("lounge addToCart", "/lounge_access", [{ name: "one" }, { name: "two" }]);
  const sent = async () => (await trackedEvents()).filter(({ kind }) => kind === "lounge addToCart");
  await expect.poll(sent).toHaveLength(1);
  expect(await sent()).toMatchObject([
    {
      body: {
        event: {
          xdm: {
            commerce: { productListAdds: { value: 1 } },
            productListItems: [{ name: "one" }, { name: "two" }],
          },
        },
      },
    },
  ]);
});

test("steps are walked through to both ends, and keep their place when they change", () => {
  const [exit, finish] = [vi.fn(), vi.fn()];
  const steps = new StepSelectionController<string>([], { exit, finish });
  steps.next();
  expect([steps.current, finish.mock.calls.length]).toEqual([undefined, 0]);
  steps.replaceItems(["a", "b", "c"]);
  steps.next();
  steps.replaceItems(["a", "B"]);
  expect(steps.current).toBe("B");
  steps.next();
  expect([steps.current, finish.mock.calls.length]).toEqual(["B", 1]);
  steps.replaceItems(["a"]);
  expect(steps.current).toBe("a");
  steps.previous();
  expect(exit).toHaveBeenCalledOnce();
  expect(new StepSelectionController(["a", "b"], { exit, finish }, -1).current).toBe("a");
});

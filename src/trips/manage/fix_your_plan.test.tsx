import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { translate } from "#/toolkit/translations";
import { desk } from "#standin/core/desk_client";
import { FixYourPlanCtrl } from "./fix_your_plan_ctrl";
import { manageRoutes } from "./manage_routes";

const submit = page.getByRole("button", { name: "fix_your_plan_submit" });
const asked = async () => (await desk.log()).filter(({ path }) => path.endsWith("/disruption"));

beforeEach(() => startAt("/fix_plan", [...manageRoutes, ...emptyPages("/webview")]));

async function lookUp(reference: string, lastName: string): Promise<void> {
  await page.getByLabelText("fix_your_plan_booking_ref_label").fill(reference);
  await page.getByLabelText("fix_your_plan_last_name_label").fill(lastName);
  await submit.click();
}

test.each([
  ["HJ6L3V", "no_change_disruption"],
  ["CX7B2K", "out_of_scope"],
  ["NOBODY", "no_valid_pnr"],
])("%s can't be fixed alone, and people read why", async (reference, reason) => {
  await lookUp(reference, "Ashworth");
  await expect.element(page.getByText(`fix_your_plan_error_msg_${reason}`)).toBeVisible();
});

test("where people can help themselves, the booking opens, and the form is empty when they return", async () => {
  await lookUp("RP3M8W", "Ash-worth");
  await arrivedAt("/fix_plan", "/webview");
  const plan = appNavigator.stack.pages[0]?.scope.find(FixYourPlanCtrl);
  await vi.waitFor(() => expect(plan?.isFilled).toBe(false));
  expect((await asked())[0]?.query).toMatchObject({ pnr: "RP3M8W", lastName: "Ashworth" });
});

test("people read that their flights go as planned only while they do", async () => {
  await desk.switch({ nextFlightsDelay: 1 });
  await lookUp("HJ6L3V", "Ashworth");
  await expect.element(page.getByText("fix_your_plan_error_msg_out_of_scope")).toBeVisible();
  await desk.switch({ nextFlights: "CANCELLED" });
  await submit.click();
  await arrivedAt("/fix_plan", "/webview");
});

test("a look-up that fails leaves no word about the booking before", async () => {
  await lookUp("NOBODY", "Ashworth");
  const notice = page.getByText("fix_your_plan_error_msg_no_valid_pnr");
  await expect.element(notice).toBeVisible();
  await desk.arrange({ path: "*/disruption", status: 500, once: true });
  await lookUp("RP3M8W", "Ashworth");
  await expect.element(notice).not.toBeInTheDocument();
});

test.each([
  ["an unknown code", {}],
  ["an answer without data", { path: "*/disruption", body: {} }],
  ["a failure", { path: "*/disruption", status: 500 }],
])("%s is told, and the form stays", async (_, answer) => {
  if ("path" in answer) await desk.arrange({ ...answer, path: "*/disruption", once: true });
  await lookUp("TK5H9D", "Ashworth");
  await vi.waitFor(() => expect(currentToast()?.message).toContain(translate("error_general")));
  await expect.element(page.getByLabelText("fix_your_plan_booking_ref_label")).toHaveValue("TK5H9D");
});

test("an incomplete form isn't sent", async () => {
  await expect.element(submit).toBeDisabled();
  await lookUp("TK5H9", "A");
  await expect.element(page.getByText("fix_your_plan_info_booking_ref_error")).toBeVisible();
  await expect.element(page.getByText("fix_your_plan_info_lastname_length_error")).toBeVisible();
  expect(await asked()).toEqual([]);
});

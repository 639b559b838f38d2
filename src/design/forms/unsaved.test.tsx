import { type ReactNode, useState } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { appNavigator } from "#/toolkit/navigator";
import { showSheet } from "#/toolkit/panels";
import type { Route, RouteName } from "#/toolkit/routes";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { AppForm } from "./app_form";
import { CheckRow } from "./fields/check_row";
import { FormTextField } from "./fields/form_text_field";
import { PickerTextField } from "./fields/picker_text_field";
import { FormKey } from "./form_key";

const formKey = new FormKey();
const name = page.getByRole("textbox", { name: "Name" });
const question = page.getByRole("dialog").getByText("alert_prompt_exit_without_saving");

function Name({ searchMode = false }) {
  const [value, setValue] = useState("Zoë");
  return <FormTextField hint="Name" value={value} onChanged={setValue} searchMode={searchMode} />;
}

const fields = (
  <>
    <Name />
    <PickerTextField label="Country" onPick={async () => "Malta"} />
    <CheckRow label="News" value={false} onChanged={() => {}} />
  </>
);
const formPage = (path: string, content: ReactNode): Route => ({
  name: path,
  load: async () => ({ default: () => content }),
});
const routes = [
  ...emptyPages("/home"),
  formPage("/form", <AppForm formKey={formKey}>{fields}</AppForm>),
  formPage("/kept", <AppForm isKept>{fields}</AppForm>),
  formPage("/bare", fields),
  formPage("/search", <Name searchMode />),
];

const open = async (path: string) => {
  await startAt("/home", routes);
  void appNavigator.open(path as RouteName, {} as never);
  await arrivedAt("/home", path);
};

test.each<[string, string, () => unknown, boolean]>([
  ["nothing", "/form", () => {}, false],
  ["a look into a field", "/form", () => name.click(), false],
  ["a name", "/form", () => name.fill("Zoe"), true],
  ["a name outside of a form", "/bare", () => name.fill("Zoe"), true],
  ["a choice", "/form", () => page.getByRole("combobox").click(), true],
  ["what was there before", "/form", () => name.fill("Zoe").then(() => name.fill("Zoë")), false],
  ["what has been saved", "/form", () => name.fill("Zoe").then(() => formKey.keep()), false],
  ["what is still there later", "/kept", () => name.fill("Zoe"), false],
  ["what people search for", "/search", () => name.fill("Zoe"), false],
])("who has entered %s on %s", async (_, path, enter, isAsked) => {
  await open(path);
  await enter();
  appNavigator.back();
  if (isAsked) {
    await expect.element(question).toBeVisible();
    await button("alert_negative").click();
    await arrivedAt("/home", path);
    appNavigator.back();
    await button("alert_positive").click();
  }
  await arrivedAt("/home");
  await expect.element(question).not.toBeInTheDocument();
});

test("a sheet is guarded by its form; a single field in it holds an answer that people give or don't", async () => {
  await startAt("/home", routes);
  void showSheet(() => <Name />);
  await name.fill("7");
  await userEvent.keyboard("{Escape}");
  await expect.element(name).not.toBeInTheDocument();
  void showSheet(() => <AppForm>{fields}</AppForm>);
  await name.fill("Zoe");
  await userEvent.keyboard("{Escape}");
  await expect.element(question).toBeVisible();
  await button("alert_positive").click();
  await expect.element(name).not.toBeInTheDocument();
});

import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { storedFormData } from "#/core/config/form_data";
import { choose, open, sentTo, signIn, startAs } from "#/member/profile/testing";
import { logout } from "#/member/session/logout";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { SessionManager } from "#/member/session/session_manager";
import type { SavedTraveller } from "#/member/travellers/saved_travellers";
import { deleteSavedTraveller, fetchSavedTravellers } from "#/member/travellers/travellers_service";
import upkeep from "#/member/upkeep/upkeep_built_in_texts";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { desk } from "#standin/core/desk_client";
import alerts from "#standin/design/alerts.en_GB.json";
import texts from "#standin/member/my_travellers.en_GB.json";

const textOf = (key: string) => texts[`my_travellers_${key}` as keyof typeof texts];
const field = (key: string) => page.getByRole("textbox", { name: textOf(key), exact: true });
const dialog = page.getByRole("dialog");
const addTraveller = button(textOf("add_traveller")).last();
const [add, update] = [button(textOf("add")), button(textOf("update"))];

const picker = (key: string) => page.getByRole("combobox", { name: textOf(key), exact: true });

const sent = (method: string) => sentTo("/travellers", method) as Promise<SavedTraveller[]>;

test("travellers are added, changed and removed, though the list can't be read any more", async () => {
  await startAs("blue");
  await open("/my_travellers");
  await expect.element(page.getByText(textOf("no_traveller"))).toBeVisible();
  await desk.arrange({ path: "*/travellers", method: "GET", status: 503 });

  await addTraveller.click();
  await expect.element(page.getByText(textOf("error_message_title"))).not.toBeInTheDocument();
  await field("first_name").fill("Zoë 2");
  await expect.element(field("first_name")).toHaveValue("Zoe ");
  await field("last_name").fill("O");
  await add.click();
  for (const message of ["error_message_title", "lastname_length_error", "error_message_dob"])
    await expect.element(page.getByText(textOf(message))).toBeVisible();
  await choose(picker("title"), "Ms");
  await choose(picker("date_of_birth"), "OK");
  await field("last_name").fill("Okafor");
  await desk.arrange({ path: "*/travellers", method: "POST", noAnswer: "broken", once: true });
  await add.click();
  await expect.poll(() => currentToast()?.message).toBe(upkeep.en_GB.member_change_unknown);
  await expect.element(field("last_name")).toHaveValue("Okafor");
  await expect.element(add).toHaveFocus();
  expect(await sent("POST")).toHaveLength(1);
  // The first call looks how the first try has ended.
  await desk.arrange({ path: "*/travellers", method: "GET", once: true });
  await desk.arrange({ path: "*/travellers", method: "POST", delay: 500, once: true });
  await add.dblClick();
  await expect.element(button(/Ms Zoe Okafor/)).toBeVisible();
  const requests = await sent("POST");
  expect(requests).toHaveLength(2);
  expect(requests[0]).toMatchObject({ id: null, title: "MS", firstName: "Zoe", passportExpiry: "" });

  await button(/Ms Zoe Okafor/).click();
  await dialog.getByRole("button", { name: textOf("edit"), exact: true }).click();
  await field("passport_number").fill("N1");
  await update.click();
  await button(/Ms Zoe Okafor/).click();
  await expect.element(dialog.getByText("N1")).toBeVisible();
  await dialog.getByRole("button", { name: textOf("remove_traveller") }).click();
  await button(textOf("delete_yes")).click();
  await expect.element(page.getByText(textOf("no_traveller"))).toBeVisible();
});

test("from the form, back leads to the list, and asks whoever has entered something", async () => {
  await startAs("blue");
  await open("/my_travellers");
  await addTraveller.click();
  await expect.element(field("first_name")).toBeVisible();
  appNavigator.back();
  await addTraveller.click();
  await field("first_name").fill("Zoe");
  appNavigator.back();
  await button(alerts.alert_negative).click();
  await expect.element(field("first_name")).toHaveValue("Zoe");
  appNavigator.back();
  await button(alerts.alert_positive).click();
  await expect.element(addTraveller).toBeVisible();
  appNavigator.back();
  await arrivedAt("/home");
});

test("nor is anything lost without a question that was entered before the session ended", async () => {
  await startAs("blue");
  await open("/my_travellers");
  await addTraveller.click();
  await field("first_name").fill("Zoe");
  await logout();
  await expect.element(field("first_name")).not.toBeInTheDocument();
  appNavigator.back();
  await button(alerts.alert_negative).click();
  await signIn("blue");
  await expect.element(field("first_name")).toHaveValue("Zoe");
  appNavigator.back();
  await button(alerts.alert_positive).click();
  await expect.element(addTraveller).toBeVisible();
});

test.each(["the same form", "a new form"])(
  'somebody whose "Add" got no answer isn\'t added twice from %s, and whoever has gone is removed without an error',
  async (form) => {
    await startAs("blue");
    await open("/my_travellers");
    const readingFails = (status?: number) => desk.arrange({ path: "*/travellers", method: "GET", status });
    const nobodyKnows = () =>
      expect.poll(() => currentToast()?.message).toBe(upkeep.en_GB.member_change_unknown);
    const enterAda = async () => {
      await addTraveller.click();
      await choose(picker("title"), "Ms");
      await choose(picker("date_of_birth"), "OK");
      await field("first_name").fill("Ada");
      await field("last_name").fill("Okafor");
    };
    await enterAda();
    await desk.arrange({ path: "*/travellers", method: "POST", noAnswer: "lost", once: true });
    await readingFails(503);
    await add.click();
    await nobodyKnows();
    if (form === "a new form") {
      await button(textOf("cancel")).click();
      await enterAda();
    }
    await readingFails();
    await field("passport_number").fill("N2");
    await add.click();
    await button(/Ms Ada Okafor/).click();
    await expect.element(dialog.getByText("N2")).toBeVisible();
    expect(await sent("POST")).toHaveLength(1);

    await readingFails(503);
    await desk.arrange({ path: "*/travellers/*", method: "DELETE", noAnswer: "lost", once: true });
    const remove = async () => {
      await dialog.getByRole("button", { name: textOf("remove_traveller") }).click();
      await button(textOf("delete_yes")).click();
    };
    await remove();
    await nobodyKnows();
    await button(/Ms Ada Okafor/).click();
    await readingFails();
    await expect.poll(currentToast).toBeUndefined();
    await remove();
    await expect.element(page.getByText(textOf("no_traveller"))).toBeVisible();
    expect(currentToast()).toBeUndefined();
  },
);

test("nobody is added twice when the list lags behind an answer that says nothing", async () => {
  await startAs("blue");
  await open("/my_travellers");
  await addTraveller.click();
  await choose(picker("title"), "Ms");
  await choose(picker("date_of_birth"), "OK");
  await field("first_name").fill("Ada");
  await field("last_name").fill("Okafor");
  await desk.arrange({ path: "*/travellers", method: "POST", noAnswer: "lost", once: true });
  await desk.arrange({ path: "*/travellers", method: "GET", body: { data: { items: [] } }, once: true });
  await add.click();
  await expect.poll(() => currentToast()?.message).toContain(upkeep.en_GB.member_change_refused);
  await add.click();
  await expect.element(button(/Ms Ada Okafor/)).toBeVisible();
  expect(await sent("POST")).toHaveLength(1);
});

test("with eight travellers nobody can be added, and a failed removal leaves all of them", async () => {
  await startAs("platinum");
  await open("/my_travellers");
  await expect.element(page.getByText("(8/8)")).toBeVisible();
  for (const name of ["Add traveller", textOf("add_traveller")])
    await expect.element(button(name)).not.toBeInTheDocument();
  await desk.arrange({ path: "*/travellers/*", method: "DELETE", status: 500 });
  await button(/Daniel/).click();
  await dialog.getByRole("button", { name: textOf("remove_traveller") }).click();
  await button(textOf("delete_yes")).click();
  await expect.poll(() => currentToast()?.message).toMatch("Your change hasn't been saved.");
  await expect.element(button(/Daniel/)).toBeEnabled();
});

test("what nobody touched goes back as it was: dates that can't be read, countries that no list knows", async () => {
  await startAs("blue");
  const odd = { dateOfBirth: "soon", nationality: "ZZ", passportExpiry: "30.06.2031" };
  const traveller = { id: "odd", title: "MR", firstName: "Ian", lastName: "Okafor", ...odd };
  await desk.arrange({ path: "*/travellers", method: "GET", body: { data: { items: [traveller] } } });
  await open("/my_travellers");
  await button(/Ian/).click();
  await expect.element(dialog.getByText("30 Jun 2031")).toBeVisible();
  await dialog.getByRole("button", { name: textOf("edit"), exact: true }).click();
  await desk.arrange({ path: "*/travellers/odd", method: "PUT", body: {} });
  await field("passport_number").fill("N1");
  await update.click();
  await expect.element(button(/Ian/)).toBeVisible();
  const [request] = await sentTo("/travellers/odd", "PUT");
  expect(request).toMatchObject({ ...odd, passportExpiry: "2031-06-30", passportNumber: "N1" });
  expect(SessionManager.savedTravellers.items).toHaveLength(1);
});

test("whoever deletes a passport's number deletes the passport, and partners' numbers have letters", async () => {
  await startAs("gold");
  await open("/my_travellers");
  const [first] = SessionManager.savedTravellers.items ?? [];
  await button(new RegExp(`${first?.firstName} ${first?.lastName}`)).click();
  await dialog.getByRole("button", { name: textOf("edit"), exact: true }).click();
  await field("passport_number").clear();
  await field("membership_number").fill("VC48-K213");
  // A booking takes a last name of 40 letters, and nobody flies by half a name.
  await field("last_name").fill("Wolfeschlegelsteinhausen von Bergerdorff Senior");
  await update.click();
  await expect.element(field("last_name")).toHaveAccessibleDescription("No more than 40 characters");
  await field("last_name").fill("Wolfeschlegelsteinhausen von Bergerdorff");
  await update.click();
  await expect.element(button(/Bergerdorff/)).toBeVisible();
  const [request] = await sentTo(`/travellers/${first?.id}`, "PUT");
  expect(request).toMatchObject({
    lastName: "Wolfeschlegelsteinhausen von Bergerdorff",
    nationality: first?.nationality,
    passportNumber: "",
    passportExpiry: "",
    passportIssuingCountry: "",
    frequentFlyerNumber: "VC48K213",
  });
});

test("a passport that the list left out isn't erased, and whoever was removed elsewhere can be removed here", async () => {
  const service = getPeloraRemoteDataSource();
  await startAs("gold");
  const whole = (await fetchSavedTravellers(service)).data.items ?? [];
  const [first] = whole as [SavedTraveller];
  const items = whole.map(({ passportNumber, ...each }) => each);
  // On a new phone, nobody knows more than this list tells.
  await logout();
  await desk.arrange({ path: "*/travellers", method: "GET", body: { data: { items } } });
  await signIn("gold");
  await open("/my_travellers");
  const name = new RegExp(`${first.firstName} ${first.lastName}`);
  await button(name).click();
  await dialog.getByRole("button", { name: textOf("edit"), exact: true }).click();
  await field("first_name").fill("Adaeze");
  await desk.clearAnswers();
  await update.click();
  await expect.element(button(/Adaeze/)).toBeVisible();
  const [changed] = (await fetchSavedTravellers(service)).data.items ?? [];
  expect(changed).toEqual({ ...first, firstName: "Adaeze" });

  await deleteSavedTraveller(service, first);
  await button(/Adaeze/).click();
  await dialog.getByRole("button", { name: textOf("remove_traveller") }).click();
  await button(textOf("delete_yes")).click();
  await expect.element(button(/Adaeze/)).not.toBeInTheDocument();
  expect(currentToast()).toBeUndefined();
});

test("titles that couldn't be fetched with the page are fetched when people want to choose one", async () => {
  await startAs("blue");
  await storedFormData.remove();
  for (const _ of ["with the page", "by the first tap"])
    await desk.arrange({ path: "*/formdata", status: 503, once: true });
  await open("/my_travellers");
  await addTraveller.click();
  await picker("title").click();
  await expect.poll(() => currentToast()?.message).toMatch("Oops! Something went wrong");
  await choose(picker("title"), "Ms");
  await expect.element(picker("title")).toHaveValue("Ms");
});

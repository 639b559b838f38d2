import axe from "axe-core";
import { beforeAll, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { ageInYears } from "#/core/dates/calendar_days";
import { memberTokens } from "#/core/http/member_tokens";
import { SessionManager } from "#/member/session/session_manager";
import { layoutFaults } from "#/toolkit/layout_faults";
import { appNavigator } from "#/toolkit/navigator";
import type { Route } from "#/toolkit/routes";
import { arrivedAt, button, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { setTranslations } from "#/toolkit/translations";
import texts from "#standin/checkin/forms/forms.en_GB.json";
import { desk } from "#standin/core/desk_client";
import TravelDocumentsGallery from "./travel_documents_gallery";

const home: Route = { name: "/home", load: async () => ({ default: () => <TravelDocumentsGallery /> }) };

const textOf = (key: string) => texts[`check_in_pax_info_${key}` as keyof typeof texts];
const field = (key: string) => page.getByRole("textbox", { name: `${textOf(key)}*`, exact: true });
const picker = (key: string) => page.getByRole("combobox", { name: `${textOf(key)}*`, exact: true });
const save = button("Save");
const header = (section: string) =>
  page.getByRole("button", { name: `${textOf(`${section}_title`)} section` });

/** Waits for so many pages, sheets included. */
const arriveAt = (count: number) =>
  vi.waitFor(async () => {
    await arrivedAt("/home");
    expect(appNavigator.stack.drawn).toHaveLength(count);
  });

async function choose(key: string, entry: string | RegExp, search?: string): Promise<void> {
  await picker(key).click();
  await arriveAt(2);
  const sheet = page.getByRole("dialog").last();
  if (search) await sheet.getByRole("textbox").fill(search);
  await sheet.getByRole("button", { name: entry }).first().click();
  await arriveAt(1);
}

/** Opens one section and folds the others. */
async function openSection(section: string, lastName = "Marlow", reference = "GN6H5C"): Promise<void> {
  await startAt("/home", [home]);
  await page.getByRole("textbox", { name: "Booking reference" }).fill(reference);
  await page.getByRole("textbox", { name: "Last name" }).fill(lastName);
  await button("Retrieve").click();
  await page
    .getByRole("button", { name: /^Documents of/ })
    .first()
    .click();
  await expect.element(header("nationalityInformation")).toBeVisible();
  await header("nationalityInformation").click();
  if (section !== "nationalityInformation") await header(section).click();
}

const sent = async () => {
  const calls = (await desk.log()).filter(({ method }) => method === "PUT");
  return calls.map(({ body }) => body);
};

beforeAll(async () => {
  setTranslations("app", { en_GB: texts });
});

test("an address is sent with exactly the fields in sight, whatever was chosen in between", async () => {
  await openSection("destinationAddress");
  await choose("countryCode", /^Australia/);
  await choose("stateCode", "New South Wales");
  await field("city").fill("Sýdney ");
  await userEvent.type(field("street"), "12 - 14 Rue de l'Église");
  await field("postalCode").fill("2000");
  await choose("countryCode", /^Canada/, "cana");
  // A state of another country counts as none.
  await expect.element(picker("stateCode")).toHaveValue("");
  await choose("countryCode", /^Norway/, "norw");
  await expect.element(picker("stateCode")).not.toBeInTheDocument();
  await choose("countryCode", /^Australia/, "austr");
  await expect.element(picker("stateCode")).toHaveValue("New South Wales");
  await choose("countryCode", /^Norway/, "norw");
  await header("destinationAddress").click();
  await expect.element(field("street")).not.toBeInTheDocument();
  await header("destinationAddress").click();
  await expect.element(field("street")).toHaveValue("12 14 Rue de l Eglise");
  await choose("accommodation", "Hotel");
  await choose("purpose", "Work");
  await field("host").fill("Marlow");
  await choose("phoneCountryCode", /^Norway/, "norw");
  await expect.element(picker("phoneCountryCode")).toHaveValue("+47");
  await save.click();
  // What is missing or too early keeps the form from being saved.
  await expect.element(page.getByText(`${textOf("phoneNumber")}: please fill this in`)).toBeVisible();
  expect(await sent()).toEqual([]);
  await field("phoneNumber").fill("0033 (0)6 12-34");
  await expect.element(picker("phoneCountryCode")).toHaveValue("+33");
  await choose("leavesOn", "OK");
  await save.click();
  await vi.waitFor(async () => expect(await sent()).toHaveLength(1));
  const address = {
    countryCode: "NO",
    city: "Sydney",
    street: "12 14 Rue de l Eglise",
    postalCode: "2000",
    accommodation: "hotel",
    purpose: "work",
    host: { lastName: "Marlow" },
    phoneCountryCode: "33",
    phoneNumber: "61234",
    leavesOn: expect.stringMatching(/^\d{4}-\d\d-\d\d$/),
  };
  expect(await sent()).toEqual([{ destinationAddress: address }]);
  await expect.element(header("destinationAddress")).toHaveTextContent(textOf("card_status_completed"));
});

test("a member finds passport, nationality and birth date filled in, and nobody else does", async () => {
  await memberTokens.signIn(await desk.memberTokens({ member: "gold" }));
  await SessionManager.saveMemberProfile({
    firstName: "Imogen",
    lastName: "Ashworth",
    nationality: "GB",
    birthDate: "198505170000",
    gender: "F",
    passportNumber: "533018845",
    passportExpiryDate: "20310809",
    issuanceCountry: "GB",
  });
  await openSection("travelDocument", "Ashworth", "K4TR7M");
  await expect.element(picker("documentTypeDropdown")).toHaveValue("Passport");
  await expect.element(picker("expiryDate")).toHaveValue("09/08/2031");
  await save.click();
  await vi.waitFor(async () =>
    expect(await sent()).toEqual([
      {
        travelDocument: {
          number: "533018845",
          expiryDate: "2031-08-09",
          issuanceCountryCode: "GB",
          nationalityCode: "GB",
        },
      },
    ]),
  );
  await header("personalDetails").click();
  await expect.element(picker("birthDate")).toHaveValue("17/05/1985");
  await expect.element(page.getByRole("radio", { name: "Female" })).toBeChecked();

  await button("All travellers").click();
  await button("Documents of Robin Ashworth").click();
  await expect.element(picker("nationalityCode")).toHaveValue("");
});

test("a failed save leaves everything as typed, and the same button works later", async () => {
  await openSection("securityInformation");
  await field("securityInformation_number").fill("1234567");
  await desk.switch({ offline: true });
  await save.click();
  await vi.waitFor(() => expect(currentToast()?.message).toBeTruthy());
  await desk.switch({ offline: false });
  await expect.element(field("securityInformation_number")).toHaveValue("1234567");
  await save.dblClick();
  await vi.waitFor(async () =>
    expect(await sent()).toEqual([{ securityInformation: { number: "1234567" } }]),
  );
});

test("saving one section leaves what was typed in another", async () => {
  await openSection("securityInformation");
  await field("securityInformation_number").fill("1234");
  await header("nationalityInformation").click();
  await choose("nationalityCode", /^Australia/);
  await save.first().click();
  await expect.element(header("nationalityInformation")).toHaveTextContent(textOf("card_status_completed"));
  await expect.element(field("securityInformation_number")).toHaveValue("1234");
});

test("a declined section needs no fields, and goes", async () => {
  await openSection("securityInformation");
  await page.getByRole("switch").click();
  await expect.element(field("securityInformation_number")).not.toBeInTheDocument();
  await button("Continue").click();
  await expect.element(header("securityInformation")).not.toBeInTheDocument();
  expect(await sent()).toEqual([{ detailsToDecline: ["securityInformation"] }]);
});

test("a section can be filled by keyboard alone", async () => {
  await openSection("personalDetails");
  await header("personalDetails").click();
  await header("personalDetails").click();
  (header("personalDetails").element() as HTMLElement).focus();
  await userEvent.keyboard("{Tab} {Tab}{Enter}");
  await arriveAt(2);
  await userEvent.keyboard("{ArrowUp}");
  (button("OK").element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  await arriveAt(1);
  await userEvent.keyboard("{Tab}{Enter}");
  await vi.waitFor(async () => expect(await sent()).toHaveLength(1));
  const [{ personalDetails }] = (await sent()) as [
    { personalDetails: { gender: string; birthDate: string } },
  ];
  expect(personalDetails.gender).toBe("male");
  // The wheels began where the birth of most travellers is, and were moved from there.
  expect([34, 35]).toContain(ageInYears(personalDetails.birthDate));
});

test("everybody can use all sections, also on a small phone with large type", async () => {
  await openSection("personalDetails");
  for (const section of [
    "travelDocument",
    "destinationAddress",
    "securityInformation",
    "additionalInformation",
  ])
    await header(section).click();
  await choose("documentTypeDropdown", "Passport");
  await save.first().click({ force: true });
  const { violations } = await axe.run(document, { runOnly: ["wcag2a", "wcag2aa", "wcag21aa", "wcag22aa"] });
  expect(violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))).toEqual([]);
  await page.viewport(360, 640);
  document.documentElement.style.fontSize = "200%";
  await expect.poll(layoutFaults).toEqual([]);
});

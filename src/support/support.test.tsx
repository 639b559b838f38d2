import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { AppConfigProvider } from "#/core/config/app_config_provider";
import { loadLocalSettings } from "#/core/store/local_settings";
import { textLinks } from "#/design/base/texts/text_links";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { playedStore } from "#/platform/played_store";
import { appNavigator } from "#/toolkit/navigator";
import type { RouteName } from "#/toolkit/routes";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { setTranslations } from "#/toolkit/translations";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";
import controls from "#standin/design/controls.en_GB.json";
import forms from "#standin/design/forms.en_GB.json";
import { LETTERS, type Letter } from "#standin/support/received_letters";
import texts from "#standin/support/support.en_GB.json";
import { contactRoutes } from "./contact/contact_routes";
import { loadEnquiryCategories } from "./contact/enquiry_service";
import { feedbackRoutes } from "./feedback/feedback_routes";
import builtIn from "./support_built_in_texts";

const FIRST = "/member" as RouteName;
const ENQUIRY = "/api/rest/mobileservices/member/enquiry";

const field = (name: string) => page.getByRole("textbox", { name, exact: true });
const dialog = page.getByRole("dialog");
const send = button(texts.contact_us_submit);
const letters = async (): Promise<Letter[]> => (await fetch(`${LETTERS}.json`)).json();

async function open(route: RouteName): Promise<void> {
  await startAt(FIRST, [...emptyPages(FIRST), ...contactRoutes, ...feedbackRoutes]);
  void appNavigator.open(route, {});
  await arrivedAt(FIRST, route);
}

beforeEach(async () => {
  await logout();
  await loadLocalSettings();
  await desk.reset();
  setTranslations("app", { en_GB: { ...controls, ...forms, ...texts } });
  playedStore.asked.length = 0;
  playedStore.commentsResult = undefined;
});

test.each([
  { result: undefined, opensPage: true },
  { result: 101, opensPage: true },
  { result: 102, opensPage: false },
  { result: 103, opensPage: false },
])("happy people are led to the store, whose sheet ends with $result", async ({ result, opensPage }) => {
  const storeLink = "https://www.talvora.localhost/app";
  vi.spyOn(AppConfigProvider, "currentMainConfig", "get").mockReturnValue({
    appStoresLink: { huaweiGallery: storeLink },
  } as never);
  const openPage = vi.spyOn(textLinks, "openPage").mockReturnValue(undefined);
  playedStore.commentsResult = result;
  await open("/app_feedback");
  await send.click();
  await button(texts.app_feedback_update_alert_rate_now).click();
  await vi.waitFor(() => expect(playedStore.asked).toEqual(["comments"]));
  await expect.element(dialog).not.toBeInTheDocument();
  expect(openPage.mock.calls).toEqual(opensPage ? [[storeLink]] : []);
  expect(await letters()).toEqual([]);
});

test("unhappy people write until it has arrived, and decide themselves whether to send it twice", async () => {
  await open("/app_feedback");
  await page.getByRole("radio", { name: "2 Star" }).click();
  await field(texts.app_feedback_review_hint).fill("x".repeat(600));
  await desk.switch({ offline: true });
  vi.spyOn(Navigator.prototype, "onLine", "get").mockReturnValueOnce(false);
  await send.click();
  await vi.waitFor(() => expect(currentToast()?.message).toMatch(/^No internet\. /));
  await desk.switch({ offline: false, feedbackIsTaken: false });
  await send.click();
  await vi.waitFor(() => expect(currentToast()?.message).toMatch("went wrong"));
  await desk.switch({ feedbackIsTaken: true });
  await desk.arrange({ path: "*/feedbacks", noAnswer: "lost", once: true });
  await send.click();
  await expect.element(dialog).toHaveTextContent(builtIn.en_GB.letter_unanswered);
  expect(await letters()).toHaveLength(1);
  await button(builtIn.en_GB.letter_send_again).click();
  await expect.element(dialog).toHaveTextContent(texts.app_feedback_submitted_thanks_title);
  const [letter, first, ...others] = await letters();
  expect([first?.text, others]).toEqual([letter?.text, []]);
  expect(letter).toMatchObject({ about: "2 stars", text: "x".repeat(500) });
  // Of somebody who isn't signed in, nothing is told.
  expect(Object.keys(letter?.details ?? {}).sort()).toEqual([
    "appVersion",
    "deviceModel",
    "deviceOSVersion",
    "traceId",
  ]);
});

/** Picks a file as the phone's picker would. */
function pick(name: string, size: number): void {
  const input = document.querySelector<HTMLInputElement>("input[type=file]");
  const chosen = new DataTransfer();
  chosen.items.add(new File([new Uint8Array(size).fill(7)], name));
  if (input) input.files = chosen.files;
  input?.dispatchEvent(new Event("change", { bubbles: true }));
}

async function fillIn(): Promise<void> {
  await page.getByRole("combobox", { name: texts.contact_us_category }).click();
  // The category without a text isn't offered.
  await expect.poll(() => dialog.getByRole("listitem").elements().length).toBe(6);
  await dialog.getByRole("button", { name: "My membership" }).click();
  await expect.element(dialog).not.toBeInTheDocument();
  await field(texts.contact_us_subject).fill('My "gold" card');
  await field(texts.contact_us_message).fill("It never came.");
}

test("a member's enquiry arrives with its picture, also after a failure", async () => {
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  await open("/contact_pelora");
  await fillIn();
  pick("card.JPG", 4_999_999);
  await desk.arrange({ path: ENQUIRY, status: 500, once: true });
  await send.click();
  const status = page.getByRole("status").filter({ hasText: /./ });
  await expect.element(status).toHaveTextContent(builtIn.en_GB.letter_unanswered);
  await expect.element(status).toBeInViewport();
  await expect.element(button("delete card.JPG")).toBeVisible();
  const answer = await desk.hold({ path: ENQUIRY });
  await send.click();
  // Meanwhile nothing can be changed.
  await vi.waitFor(() => expect(field(texts.contact_us_subject).element().closest("[inert]")).not.toBeNull());
  await answer();
  await expect.element(status).toHaveTextContent(texts.contact_us_thank_you);
  await expect.element(field(texts.contact_us_subject)).toHaveValue("");
  await expect.element(page.getByText(texts.contact_us_required)).not.toBeInTheDocument();
  expect(await letters()).toMatchObject([
    {
      about: "membership",
      text: 'My "gold" card',
      file: "card.JPG, 4999999 bytes",
      details: { peloraTier: "GOLD", message: "It never came." },
    },
  ]);
  expect(JSON.stringify(await desk.log())).not.toContain("BwcHBwcH");
});

test("a guest writes without a file; one that the airline doesn't take holds the enquiry back", async () => {
  await open("/contact_pelora");
  await send.click();
  await expect.poll(() => page.getByText(texts.contact_us_required).elements().length).toBe(3);
  await fillIn();
  for (const [name, size, error] of [
    ["card.png", 1, forms.contact_us_file_extension_tip],
    ["card.pdf", 5_000_001, forms.contact_us_file_exceed_limit],
  ] as const) {
    pick(name, size);
    await expect.element(page.getByText(error)).toBeVisible();
    await send.click();
  }
  await button("delete card.pdf").click();
  await send.click();
  await expect.element(page.getByText(texts.contact_us_thank_you)).toBeVisible();
  const [enquiry, ...others] = (await desk.log()).filter(({ path }) => path.endsWith(ENQUIRY));
  expect(others).toEqual([]);
  expect(enquiry?.body).toEqual({
    peloraTier: null,
    firstName: null,
    lastName: null,
    email: null,
    phone: null,
    category: "membership",
    subject: 'My "gold" card',
    message: "It never came.",
    file: "",
    title: null,
  });
});

test("no category is made of an answer that says nothing, and one that can't be read costs only itself", async () => {
  const path = "*/enquiryCategory.json";
  expect(await silentAnswersTaken(path, loadEnquiryCategories)).toEqual([]);
  const enquiryCategory = [{ label: "other", value: "Something else" }, { value: 5 }];
  await desk.arrange({ path, body: { enquiryCategory } });
  expect(await loadEnquiryCategories()).toEqual([enquiryCategory[0]]);
});

test("categories that couldn't be loaded come when people open their menu", async () => {
  // The failure lasts: the page of the test before may still be asking.
  await desk.arrange({ path: "*/enquiryCategory.json", status: 503 });
  await open("/contact_pelora");
  await vi.waitFor(async () => expect((await desk.log())[0]?.status).toBe(503));
  expect(currentToast()).toBeUndefined();
  await page.getByRole("combobox").click();
  await vi.waitFor(() => expect(currentToast()?.message).toMatch("went wrong"));
  await desk.reset();
  await fillIn();
});

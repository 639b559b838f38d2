import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { cdp, page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { QrCodeView } from "#/design/cards/content/qr_code_view";
import { getActiveVouchers, sendVoucherUse } from "#/loyalty/vouchers/calls/voucher_calls";
import outcomes from "#/loyalty/vouchers/open_outcome_built_in_texts";
import { completeLogin } from "#/member/session/complete_login";
import { logout } from "#/member/session/logout";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, button, emptyPages, startAt } from "#/toolkit/testing";
import { currentToast } from "#/toolkit/toaster";
import { setTranslations } from "#/toolkit/translations";
import { desk } from "#standin/core/desk_client";
import alerts from "#standin/design/alerts.en_GB.json";
import texts from "#standin/vouchers/orders_and_wallet.en_GB.json";
import shop from "#standin/vouchers/vouchers.en_GB.json";
import scanTexts from "./scan/scan_built_in_texts";
import { takeVouchers } from "./use/take_vouchers";
import { walletRoutes } from "./wallet_routes";

const WALLET = "/zqvoucher_my_page";
const CODES = "/zqvoucher_redeem_page_new";

const others = emptyPages("/start", "/zqvoucher_details_page", "/zqvoucher_search_page");
const tab = (name: string) => page.getByRole("tab", { name, exact: true });
const uses = async () => (await desk.log()).filter((call) => call.path.endsWith("/vouchers/use"));

async function use(category: string, name: string): Promise<void> {
  await tab(category).click();
  await button(`${shop.zq_voucher_revamp_use_now_label}: ${name}`).click();
}

const agree = () => page.getByRole("dialog").getByRole("button").last().click();

beforeEach(async () => {
  await desk.switch({ failingVouchers: true });
  setTranslations("app", { en_GB: { ...alerts, ...shop, ...texts } });
  await startAt("/start" as never, [...others, ...walletRoutes]);
  await completeLogin(await desk.memberTokens({ member: "gold" }));
  void appNavigator.open(WALLET);
  await arrivedAt("/start", WALLET);
});

afterEach(() => cdp().send("Emulation.setTimezoneOverride", { timezoneId: "" }));

test("of a stack, the chosen copies are used, and their codes lie on the wallet's past vouchers", async () => {
  await use("Hot deals", "Lounge visit");
  await arrivedAt("/start", WALLET, "/zq_voucher_bundle_page");
  const copies = button("Lounge visit");
  await copies.nth(2).click();
  await copies.nth(0).click();
  await button("Use 2 now").click();
  await agree();
  await arrivedAt("/start", WALLET, CODES);
  await expect.element(page.getByRole("region", { name: "2 of 2" })).toBeInTheDocument();
  const [{ body } = { body: undefined }] = await uses();
  const { registryId } = body as { registryId: number[] };
  expect(registryId).toHaveLength(2);
  expect(registryId[0]).toBeGreaterThan(registryId[1] ?? 0);
  appNavigator.back();
  await arrivedAt("/start", WALLET);
  await expect.element(tab(texts.zq_voucher_revamp_past_label)).toHaveAttribute("aria-selected", "true");
  await expect.poll(() => page.getByText("Used", { exact: true }).elements().length).toBe(2);
});

test("a voucher whose copies the airline hasn't told isn't used", async () => {
  await takeVouchers({ registryIds: [] });
  expect(currentToast()?.message).toMatch(/Something went wrong/);
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
});

test("of a voucher that was used on another phone, people find the code", async () => {
  await tab("Eat and drink").click();
  await expect.element(button(`${shop.zq_voucher_revamp_use_now_label}: Bakery`)).toBeVisible();
  const [bakery] = (await getActiveVouchers({ limit: 1, search: "Bakery" })).data.vouchers;
  await sendVoucherUse({ registryId: bakery?.registry.map(({ id }) => id) ?? [], type: bakery?.type });
  await use("Eat and drink", "Bakery");
  await agree();
  await expect.element(page.getByText(outcomes.en_GB.voucher_used_before_title)).toBeVisible();
  await button(outcomes.en_GB.voucher_outcome_open_wallet).click();
  await expect.element(tab(texts.zq_voucher_revamp_past_label)).toHaveAttribute("aria-selected", "true");
  await expect.element(page.getByRole("article").getByText("Bakery")).toBeVisible();
});

test("nobody chooses any more among copies of which one was used on another phone", async () => {
  await use("Hot deals", "Lounge visit");
  const [lounge] = (await getActiveVouchers({ limit: 1, search: "Lounge" })).data.vouchers;
  await sendVoucherUse({ registryId: [lounge?.registry[0]?.id ?? 0], type: lounge?.type });
  await button("select all").click();
  await button("Use 4 now").click();
  await agree();
  await button(outcomes.en_GB.voucher_outcome_open_wallet).click();
  await arrivedAt("/start", WALLET);
  await tab(texts.zq_voucher_revamp_active_label).click();
  await use("Hot deals", "Lounge visit");
  await button("select all").click();
  await expect.element(button("Use 3 now")).toBeVisible();
});

test("a search opens the first category in which it finds something", async () => {
  await tab("Shops").click();
  await button(shop.zq_voucher_revamp_search_hint).click();
  await arrivedAt("/start", WALLET, "/zqvoucher_search_page");
  appNavigator.close("Museum");
  await expect.element(button("Museum").first()).toBeVisible();
  await expect.element(tab("Hot deals")).toHaveAttribute("aria-selected", "false");
});

test("after a use, a search finds what is left, and what is past only once nothing is", async () => {
  await use("Eat and drink", "Bakery");
  await agree();
  await arrivedAt("/start", WALLET, CODES);
  appNavigator.back();
  await arrivedAt("/start", WALLET);
  const search = async (name: string) => {
    await button(shop.zq_voucher_revamp_search_hint).click();
    await arrivedAt("/start", WALLET, "/zqvoucher_search_page");
    appNavigator.close(name);
  };
  const isChosen = (label: string) => expect.element(tab(label)).toHaveAttribute("aria-selected", "true");
  await isChosen(texts.zq_voucher_revamp_past_label);
  await search("Museum");
  await isChosen(texts.zq_voucher_revamp_active_label);
  await expect.element(button("Museum").first()).toBeVisible();
  await button(/clear/i).first().click();
  await search("Bakery");
  await isChosen(texts.zq_voucher_revamp_past_label);
});

test("people read what they have copied", async () => {
  vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  await openCodes({ redemptions: [{ codes: [{ title: "PIN", value: "4711" }] }] });
  await button(texts.zq_voucher_revamp_tap_to_copy_label).click();
  await vi.waitFor(() => expect(currentToast()?.message).toBe("Copied: PIN"));
});

const openCodes = async (voucher: object) => {
  void appNavigator.open(CODES, { past_vouchers: { vouchers: [{ categories: [], ...voucher }] } });
  await arrivedAt("/start", WALLET, CODES);
};

test("of vouchers that are links, people reach each", async () => {
  const links = ["https://film.example/a", "https://film.example/b"];
  await openCodes({ redemptions: links.map((value) => ({ codes: [{ title: "URL", value }] })) });
  for (const place of [1, 0]) {
    page
      .getByRole("region", { name: `${place + 1} of 2` })
      .element()
      .scrollIntoView();
    await expect.element(button(links[place] ?? "")).toBeVisible();
  }
});

test("a voucher was used when the clock at the till says so", async () => {
  await cdp().send("Emulation.setTimezoneOverride", { timezoneId: "Asia/Kuala_Lumpur" });
  await openCodes({ usedDate: "2026-12-31T19:15:00Z" });
  await expect.element(page.getByText("Used on 1 Jan 2027 3:15 AM")).toBeVisible();
});

test("a refused use says why", async () => {
  await use("For testers", "Can't be used today");
  await agree();
  await vi.waitFor(() => expect(currentToast()?.message).toMatch(/^The shop is closed today/));
});

test("the codes of used vouchers come also when the answer gets lost", async () => {
  await use("Hot deals", "Lounge visit");
  await button("select all").click();
  await desk.arrange({ path: "*/vouchers/use", noAnswer: "lost", once: true });
  await button("Use 4 now").click();
  await agree();
  await arrivedAt("/start", WALLET, CODES);
  await expect.element(page.getByRole("region", { name: "4 of 4" })).toBeInTheDocument();
});

test("nobody chooses among copies of which some may have been used", async () => {
  await desk.arrange({ path: "*/vouchers/past", status: 503 });
  await desk.arrange({ path: "*/vouchers/use", noAnswer: "lost", once: true });
  await use("Hot deals", "Lounge visit");
  await button("Lounge visit").nth(1).click();
  await button("Use 1 now").click();
  await agree();
  const dialog = page.getByRole("dialog");
  await expect.element(dialog).toHaveTextContent("We don't know how it ended");
  await dialog.getByRole("button", { name: "Close" }).click();
  await arrivedAt("/start", WALLET);
  await use("Hot deals", "Lounge visit");
  await expect.element(button("Lounge visit")).toHaveLength(3);
});

test("one voucher of which nobody knows keeps nobody from using another", async () => {
  await desk.arrange({ path: "*/vouchers/past", status: 503 });
  await use("For testers", "Used without an answer");
  await agree();
  const dialog = page.getByRole("dialog");
  await expect.element(dialog).toHaveTextContent("We don't know how it ended");
  await dialog.getByRole("button", { name: "Close" }).click();
  await use("Shops", "Bookshop");
  await agree();
  await arrivedAt("/start", WALLET, CODES);
});

test("when nobody knows whether a voucher was used, people are led to the past ones, and another try finds its codes", async () => {
  await desk.arrange({ path: "*/vouchers/past", status: 503 });
  await use("For testers", "Used without an answer");
  await agree();
  const dialog = page.getByRole("dialog");
  await expect.element(dialog).toHaveTextContent("We don't know how it ended");
  await dialog.getByRole("button", { name: "My vouchers" }).click();
  await arrivedAt("/start", WALLET);
  await expect.element(tab(texts.zq_voucher_revamp_past_label)).toHaveAttribute("aria-selected", "true");
  await desk.arrange({ path: "*/vouchers/past" });
  // The wallet reads by itself what is true.
  window.dispatchEvent(new Event("online"));
  await expect.element(page.getByText("Used", { exact: true })).toBeVisible();
  const [{ body } = { body: undefined }] = await uses();
  void takeVouchers({ registryIds: (body as { registryId: number[] }).registryId });
  await agree();
  await arrivedAt("/start", WALLET, CODES);
  await expect.element(page.getByText(/^Used on/)).toBeVisible();
});

test("back online, the wallet shows by itself what is true", async () => {
  await expect.element(button("Lounge visit")).toBeVisible();
  await desk.switch({ offline: true });
  await tab("Eat and drink").click();
  await expect.element(button("Try again")).toBeVisible();
  await desk.switch({ offline: false });
  window.dispatchEvent(new Event("online"));
  const meals = page.getByRole("tabpanel", { name: "Eat and drink", exact: true });
  await expect.element(meals.getByText("Bakery")).toBeVisible();
});

async function drawCode(text: string): Promise<HTMLImageElement> {
  const { container } = await render(<QrCodeView text={text} size={300} label={text} />);
  const picture = new Image();
  const drawing = new XMLSerializer().serializeToString(container.querySelector("svg") as SVGElement);
  picture.src = `data:image/svg+xml,${encodeURIComponent(drawing)}`;
  await picture.decode();
  return picture;
}

/** Holds a drawn code before the camera, and others when they are given to the function returned. */
async function showToCamera(text: string): Promise<(other: string) => Promise<void>> {
  let picture = await drawCode(text);
  const canvas = Object.assign(document.createElement("canvas"), { width: 640, height: 480 });
  const context = canvas.getContext("2d") as CanvasRenderingContext2D;
  const draw = () => {
    context.fillStyle = "#fff";
    context.fillRect(0, 0, 640, 480);
    context.drawImage(picture, 170, 90);
  };
  draw();
  setInterval(draw, 50);
  vi.spyOn(navigator.mediaDevices, "getUserMedia").mockResolvedValue(canvas.captureStream(20));
  return async (other) => {
    picture = await drawCode(other);
  };
}

const scanAtMuseum = async () =>
  void appNavigator.open("/zqvoucher_qr_scan_page", {
    reqIds: [await ownedCopy("Museum")],
    type: "SCAN",
    location: [{ id: 1, code: "MUSEUM-CASTLE" }],
  });

test.each([
  ["MUSEUM-CASTLE", true],
  ["SOMEWHERE-ELSE", false],
])("the code %s of an outlet is scanned; taken there: %s", async (code, isTaken) => {
  await showToCamera(code);
  await scanAtMuseum();
  if (isTaken) {
    await arrivedAt("/start", WALLET, CODES);
    expect((await uses())[0]?.body).toMatchObject({ location: code });
    return;
  }
  await expect
    .element(page.getByRole("dialog"))
    .toHaveTextContent(texts.zq_voucher_revamp_incorrect_location_title);
  expect(await uses()).toEqual([]);
});

test("a code that people turn to while they read of a wrong one is taken once they try again", async () => {
  const turnTo = await showToCamera("SOMEWHERE-ELSE");
  await scanAtMuseum();
  const tryAgain = page.getByRole("dialog").getByRole("button", { name: "Try again" });
  await expect.element(tryAgain).toBeVisible();
  const pictures = vi.spyOn(CanvasRenderingContext2D.prototype, "getImageData");
  await turnTo("MUSEUM-CASTLE");
  pictures.mockClear();
  await vi.waitFor(() => expect(pictures.mock.calls.length).toBeGreaterThan(3));
  await tryAgain.click();
  await arrivedAt("/start", WALLET, CODES);
});

test("nothing of a member's vouchers stays on the screen for the next one", async () => {
  await tab(texts.zq_voucher_revamp_past_label).click();
  const past = page.getByRole("tabpanel", { name: texts.zq_voucher_revamp_past_label, exact: true });
  await past.getByRole("article").getByRole("button").click();
  await arrivedAt("/start", WALLET, CODES);
  await logout();
  await arrivedAt("/start");
});

async function ownedCopy(name: string): Promise<number> {
  const { getActiveVouchers } = await import("#/loyalty/vouchers/calls/voucher_calls");
  const { data } = await getActiveVouchers({ limit: 50, search: name });
  return data.vouchers[0]?.registry[0]?.id ?? 0;
}

test("without a camera, people can try again", async () => {
  vi.spyOn(navigator.mediaDevices, "getUserMedia").mockRejectedValue(
    new DOMException("No", "NotAllowedError"),
  );
  void appNavigator.open("/zqvoucher_qr_scan_page", { reqIds: [1], location: [] });
  await expect
    .element(page.getByRole("alert"))
    .toHaveTextContent(scanTexts.en_GB.zq_voucher_revamp_no_camera);
  await showToCamera("X");
  await page.getByRole("alert").getByRole("button", { name: "Try again" }).click();
  await expect.element(page.getByRole("dialog")).toBeVisible();
});

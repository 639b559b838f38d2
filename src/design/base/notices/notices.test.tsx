import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { currentToast } from "#/toolkit/toaster";
import { setTranslations } from "#/toolkit/translations";
import texts from "#standin/design/controls.en_GB.json";
import ownTexts from "./error_details_built_in_texts";
import { ErrorDetailsLink } from "./error_details_link";
import { ErrorStateView } from "./error_state_view";
import { HtmlNotice } from "./html_notice";
import { NoticeBox } from "./notice_box";

const details = {
  time: new Date("2025-03-07T10:30:00Z"),
  error: new Error("Failed: https://gateway.example/member?name=Ada with Bearer abc.def"),
};
const copyDetails = page.getByRole("button", { name: ownTexts.en_GB.error_details_copy });
let copied: string[] = [];

beforeEach(() => {
  setTranslations("app", { en_GB: texts });
  copied = [];
  vi.spyOn(navigator.clipboard, "writeText").mockImplementation(async (text) => void copied.push(text));
});

test("an error is announced with all that it says, an information isn't", async () => {
  await render(
    <>
      <NoticeBox
        type="error"
        title="No seats"
        body="Try <b>another</b> flight"
        bullets={["today"]}
        code="4711"
      />
      <NoticeBox type="info" message="Doors close at 10:10" />
    </>,
  );
  expect(page.getByRole("alert").elements()).toHaveLength(1);
  await expect.element(page.getByRole("alert")).toHaveTextContent("No seatsTry another flighttoday(4711)");
});

test("a tap copies the details once, without secrets; a link in the notice is still a link", async () => {
  const onLinkTap = vi.fn();
  await render(
    <HtmlNotice
      type="error"
      message={{ html: 'Something failed. <a href="https://www.talvora.example/help">Help</a>' }}
      errorDetails={details}
      onLinkTap={onLinkTap}
    />,
  );
  await page.getByRole("link", { name: "Help" }).click();
  expect([onLinkTap.mock.calls.length, copied.length]).toEqual([1, 0]);
  await userEvent.dblClick(copyDetails, { position: { x: 8, y: 8 } });
  await vi.waitFor(() => expect(currentToast()?.message).toBe(texts.copied_desc));
  expect(copied).toHaveLength(1);
  expect(copied[0]).toMatch(
    /^AppTraceId: .* \nTimestamp: 2025-03-07T10:30:00.000Z \nError: .* \n\nStackTrace: \n/,
  );
  expect(copied[0]).not.toMatch(/Ada|abc\.def/);
  await vi.waitFor(() => expect(copyDetails.element().ariaDisabled).toBeNull());
  await userEvent.keyboard("{Enter}");
  expect(copied).toHaveLength(2);
});

test("a failed page says why, tries again, and is announced again when that fails", async () => {
  const onRetry = vi.fn();
  const failure = {
    image: null,
    title: "No flights",
    errorCode: "600040",
    buttonLabel: "Try again",
    onRetry,
  };
  const view = await render(<ErrorStateView {...failure} errorDetails={details} />);
  const announced = page.getByRole("alert").element();
  expect(announced.textContent).toBe("No flights(Err:600040)");
  expect(view.container.textContent).not.toMatch(/Ada|abc\.def/);
  await page.getByRole("button", { name: "Try again" }).click();
  expect(onRetry).toHaveBeenCalledOnce();
  await view.rerender(<ErrorStateView {...failure} isLoading />);
  expect(page.getByRole("button").elements()).toEqual([]);
  expect(page.getByRole("alert").elements()).toEqual([]);
  await view.rerender(<ErrorStateView {...failure} />);
  expect(page.getByRole("alert").element()).not.toBe(announced);
});

test("details that can't be copied aren't said to be", async () => {
  vi.spyOn(navigator.clipboard, "writeText").mockRejectedValue(
    new DOMException("Refused", "NotAllowedError"),
  );
  await render(<ErrorDetailsLink details={details} />);
  await page.getByRole("button").click();
  await vi.waitFor(() => expect(currentToast()?.message).toBe(ownTexts.en_GB.error_details_not_copied));
});

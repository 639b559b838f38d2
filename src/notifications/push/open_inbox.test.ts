import { beforeEach, expect, test } from "vitest";
import { appNavigator } from "#/toolkit/navigator";
import { arrivedAt, emptyPages, startAt } from "#/toolkit/testing";
import { openInboxAfterTap } from "./open_inbox";

const INBOX = "/notification-hub";
const STATUS = "/flight_status";

beforeEach(() => startAt("/home", emptyPages("/home", INBOX, STATUS)));

test("an inbox that is open comes to the front, and what lay above it stays", async () => {
  void appNavigator.open(INBOX);
  await arrivedAt("/home", INBOX);
  void appNavigator.open(STATUS);
  await arrivedAt("/home", INBOX, STATUS);
  for (let tap = 0; tap < 2; tap++) {
    openInboxAfterTap();
    await arrivedAt("/home", STATUS, INBOX);
  }
  await new Promise((resolve) => setTimeout(resolve, 600));
  expect(appNavigator.stack.pages.map(({ name }) => name)).toEqual(["/home", STATUS, INBOX]);
});

import { beforeEach, expect, test, vi } from "vitest";
import { settings } from "#/core/settings";
import { openMemberEntries } from "#/core/store/owner";
import { desk } from "#standin/core/desk_client";
import { type ApiErrorMap, buildApiErrorMap } from "./api_error";
import { BaseService } from "./base_service";
import { describeFailure } from "./describe_failure";
import { Standing } from "./standing";

const DIET = `${settings.hosts.gateway}/echo/diet`;
const service = new BaseService();

beforeEach(() => openMemberEntries());

const change = (changes: Standing, diet = "vegan") =>
  service.call(DIET, { method: "put", replaces: {}, remembered: undefined, body: { diet }, changes }).then(
    () => "done",
    (error: ApiErrorMap) => error.outcome ?? "refused",
  );
const read = (reads: Standing) => service.call(DIET, { reads });

test.each([
  ["is done", {}, "done"],
  ["is refused", { status: 409, body: { error: "FULL" } }, "refused"],
  ["isn't allowed", { status: 403 }, "refused"],
  ["gets lost on its way back", { noAnswer: "lost" as const }, "unknown"],
  ["meets a broken connection", { noAnswer: "broken" as const }, "unknown"],
  ["meets a busy gateway", { status: 504 }, "unknown"],
  ["is answered by a page", { status: 200, body: "<html>" }, "unknown"],
])("when a change %s, the app knows so", async (_, answer, outcome) => {
  const diet = new Standing("member", "diet");
  await desk.arrange({ path: "/echo/diet", method: "PUT", once: true, ...answer });
  expect(await change(diet)).toBe(outcome);
  expect(diet.isUnsure).toBe(outcome === "unknown");
  // Another change doesn't tell what became of the first.
  await change(diet, "kosher");
  expect(diet.isUnsure).toBe(outcome === "unknown");
  await read(diet);
  expect(diet.isUnsure).toBe(false);
});

test("a change that only lacked a token hasn't happened", async () => {
  const diet = new Standing("member", "diet");
  const lost = buildApiErrorMap({ tag: "no_internet", error: new TypeError("Failed to fetch") });
  const service = new BaseService({
    tokens: { headers: async () => ({}), renew: () => Promise.reject(lost) },
  });
  await desk.arrange({ path: "*", status: 401, once: true });
  const call = service.call(DIET, { method: "put", replaces: {}, remembered: undefined, changes: diet });
  await expect(call).rejects.not.toHaveProperty("outcome");
  expect(diet.isUnsure).toBe(false);
});

test("without a network nothing has been sent, so nothing is unsure", async () => {
  const diet = new Standing("member", "diet");
  await desk.switch({ offline: true });
  vi.spyOn(Navigator.prototype, "onLine", "get").mockReturnValue(false);
  expect(await change(diet)).toBe("refused");
  expect(diet.isUnsure).toBe(false);
});

test("what was read while a change was under way settles nothing", async () => {
  const diet = new Standing("member", "diet");
  const answerReading = await desk.hold({ path: "/echo/diet", method: "GET", once: true });
  const early = read(diet);
  await desk.arrange({ path: "/echo/diet", method: "PUT", noAnswer: "lost", once: true });
  await change(diet);
  await answerReading();
  await early;
  expect(diet.isUnsure).toBe(true);
  await diet.makeSure(() => read(diet));
  expect(diet.isUnsure).toBe(false);
});

test("a doubt that lasts outlives the app, even one that ends in the middle of the change", async () => {
  const inNextRun = () => new Standing("member", "consent", { lasts: true }).isUnsure;
  const consent = new Standing("member", "consent", { lasts: true });
  const answer = await desk.hold({ path: "/echo/diet", method: "PUT", once: true });
  const changing = change(consent);
  await expect.poll(inNextRun).toBe(true);
  expect(consent.isUnsure).toBe(false);
  await answer();
  expect([await changing, inNextRun()]).toEqual(["done", false]);
});

test("what is gone already has been removed, if an earlier try went unanswered", async () => {
  const remove = (changes: Standing) => service.call(DIET, { method: "delete", changes });
  const diet = new Standing("member", "diet");
  await desk.arrange({ path: "/echo/diet", method: "DELETE", status: 404 });
  await expect(remove(diet)).rejects.toMatchObject({ code: "404" });
  await desk.arrange({ path: "/echo/diet", method: "DELETE", noAnswer: "lost", once: true });
  await expect(remove(diet)).rejects.toMatchObject({ outcome: "unknown" });
  await expect(remove(diet)).resolves.toHaveProperty("statusCode", 200);
});

test("people read that nobody knows, and what to do", async () => {
  await desk.arrange({ path: "/echo/diet", noAnswer: "lost" });
  const error = await service
    .call(DIET, {
      method: "put",
      replaces: {},
      remembered: undefined,
      changes: new Standing("member", "diet"),
    })
    .catch((failure) => failure);
  expect(describeFailure(error).line).toMatch(
    /^We don't know whether this worked\. .* before you try again\.$/,
  );
});

import * as v from "valibot";
import { beforeAll, expect, test, vi } from "vitest";
import { fillPath } from "#/core/addresses";
import { listOrEmpty, optional, optionalList, optionalText } from "#/core/records";
import { reportErrorWithApiHeaders } from "#/core/report/app_errors";
import { logDebug } from "#/core/report/app_log";
import { initRemoteMonitoring } from "#/core/report/monitoring_state";
import { settings } from "#/core/settings";
import { keptCrashReports } from "#/platform/crash_reporter";
import { keptMonitoringEntries } from "#/platform/monitoring";
import { desk } from "#standin/core/desk_client";
import { silentAnswersTaken } from "#standin/core/silent_answers";
import { buildApiHeaders } from "./api_headers";
import { BaseService } from "./base_service";
import { FORM_FIELDS } from "./request_body";
import { requestLog } from "./request_log";

const echo = `${settings.hosts.gateway}/echo`;
const service = new BaseService({ commonHeaders: buildApiHeaders });

beforeAll(initRemoteMonitoring);

const Count = v.object({ count: v.number() });

test.each([
  ["an empty error", 200, { error: "", count: 1 }, { count: 1 }],
  ["a byte order mark in front", 200, '\uFEFF{"count": 1}', { count: 1 }],
  ["an error text", 200, { error: "E7" }, { tag: "error_response", code: "E7", message: "[E7]" }],
  [
    "an error object",
    200,
    { error: { code: 7, message: " no " } },
    { tag: "error_response", message: "no  [7]" },
  ],
  [
    "a status code",
    200,
    { statusCode: 9, message: "no" },
    { tag: "error_response", code: "9", message: "no  [9]" },
  ],
  ["no body", 200, "", { tag: "format", code: "", message: "" }],
  ["no JSON", 200, "<html>", { tag: "format" }],
  ["a wrong type", 200, { count: "one" }, { tag: "format", message: "count is not of the kind number" }],
  ["no right", 401, {}, { tag: "unauthorised", code: "401", message: "[401]" }],
  ["no permission", 403, { error: "E7" }, { tag: "forbidden", code: "403" }],
  [
    "a list of errors",
    404,
    { errors: [{ code: 12, message: "no" }] },
    { tag: "error_response", message: "no  [12]" },
  ],
  [
    "an own code",
    400,
    { statusCode: 8, message: "no" },
    { tag: "error_response", code: "8", message: "no  [8]" },
  ],
  ["nothing known", 404, { reason: "x" }, { tag: "", code: "404", message: '{"reason":"x"}  [404]' }],
  ["a server error", 500, {}, { tag: "server", code: "500" }],
  ["a server's errors", 503, { errors: [{ code: "12" }] }, { tag: "error_response", code: "12" }],
  ["a server's page", 502, "<html>", { tag: "format", code: "" }],
])("an answer with %s", async (_, status, body, expected) => {
  await desk.arrange({ path: "/echo", once: true, status, body });
  const call = service.call(echo, { decoder: Count });
  if ("count" in expected) expect((await call).body).toEqual(expected);
  else await expect(call).rejects.toMatchObject({ source: "api", ...expected });
  expect((await service.call(echo)).statusCode).toBe(200);
});

test("an answer that says nothing is a failure, unless the call can do without", async () => {
  const Notices = v.object({
    data: optional(v.object({ list: optionalList(v.string()) })),
    errors: listOrEmpty(v.unknown()),
  });
  const Place = v.object({ city: optionalText });
  const taken = (options: { emptyResult?: object }, decoder: v.GenericSchema<unknown, object>) =>
    silentAnswersTaken("/echo", () => service.call<object>(echo, { decoder, ...options }));
  expect(await taken({}, Notices)).toEqual([]);
  expect(await taken({}, Place)).toEqual([]);
  await desk.arrange({ path: "/echo", once: true, body: { data: [] } });
  await expect(service.call(echo, { decoder: v.object({ data: Place }) })).rejects.toHaveProperty(
    "tag",
    "format",
  );
  // "Later" isn't "nothing".
  expect(await taken({ emptyResult: {} }, Notices)).toEqual([{}, [], { data: null }, ""]);
  for (const body of [{ data: {} }, { data: { list: [] } }, { errors: ["E7"] }]) {
    await desk.arrange({ path: "/echo", once: true, body });
    await expect(service.call(echo, { decoder: Notices })).resolves.toHaveProperty("body.errors");
  }
  // An answer with nothing but errors says nothing to a record that doesn't read them.
  await desk.arrange({ path: "/echo", once: true, body: { errors: ["E7"] } });
  const Codes = v.object({ data: listOrEmpty(v.string()) });
  await expect(service.call(echo, { decoder: Codes })).rejects.toHaveProperty("tag", "format");
});

test("a record that takes another one's place says as empty only what was there", async () => {
  const body = { city: "Hove", passport: "", email: null, state: "" };
  const received = async (replaces: object | "everything") => {
    const call = { method: "put", replaces, remembered: undefined, changes: undefined, body } as const;
    return (await service.call<{ body: unknown }>(echo, call)).body.body;
  };
  expect(await received({ passport: "533018812" })).toEqual({ city: "Hove", passport: "" });
  expect(await received("everything")).toEqual(body);
});

test("a list reaches the decoder by its elements' text, equal ones once", async () => {
  await desk.arrange({ path: "/echo", once: true, status: 200, body: [{ a: 1 }, 7, { a: 1 }] });
  const decoder = v.pipe(
    v.map(v.string(), v.unknown()),
    v.transform((list) => [...list.values()]),
  );
  expect((await service.call(echo, { decoder })).body).toEqual([{ a: 1 }, 7]);
});

test("bodies and queries arrive as they were written", async () => {
  const received = async (options: Parameters<typeof service.call>[1]) =>
    (await service.call(`${echo}?old=1#end`, { method: "post", changes: undefined, ...options })).body as {
      body: unknown;
      query: unknown;
    };
  expect(
    await received({ body: { seat: "12Ä" }, query: { q: "a b&c", none: undefined, list: [1, 2] } }),
  ).toMatchObject({
    body: { seat: "12Ä" },
    query: { old: "1", q: "a b&c", list: ["1", "2"] },
  });
  expect(await received({ body: '{"ready":true}' })).toMatchObject({ body: { ready: true } });
  expect(await received({ body: { name: "a&b", none: undefined }, contentType: FORM_FIELDS })).toMatchObject({
    body: { name: "a&b" },
  });
  const form = new FormData();
  form.append("text", "one");
  form.append("file", new File(["Grüße"], "note.txt", { type: "text/plain" }));
  expect(JSON.stringify((await received({ body: form })).body)).toMatch(/one.*note\.txt/);
});

test("a client's own headers win, and the caller's map stays as it was", async () => {
  const client = new BaseService({ defaultHeaders: { pageLocation: "/home/" } });
  const headers = { pageLocation: "mine", other: "1" };
  const { body } = await client.call(echo, { headers });
  expect((body as { headers: unknown }).headers).toMatchObject({ pagelocation: "/home/", other: "1" });
  expect(headers).toEqual({ pageLocation: "mine", other: "1" });
});

test("a redirect is followed to another address of the airline, and to nobody else", async () => {
  await desk.arrange({ path: "/echo", once: true, status: 307, location: "echo?moved=1" });
  const { body } = await service.call(echo, { method: "post", changes: undefined, body: { seat: "12A" } });
  expect(body).toMatchObject({ query: { moved: "1" }, body: { seat: "12A" } });

  const elsewhere = `${settings.webSite}${new URL(echo).pathname}`;
  await desk.arrange({ path: "/echo", once: true, status: 307, location: elsewhere });
  await expect(service.call(echo)).rejects.toMatchObject({ source: "api" });
  expect(await desk.log()).toHaveLength(3);
});

test("a silent service ends in a time-out, a broken connection in no internet", async () => {
  const hasty = new BaseService({ timeout: 100 });
  await desk.arrange({ path: "/echo", once: true, noAnswer: "silent" });
  await expect(hasty.call(echo)).rejects.toMatchObject({ tag: "timeout", code: "" });
  await desk.switch({ offline: true });
  const reports = keptCrashReports.all.length;
  await expect(service.call(echo)).rejects.toMatchObject({ tag: "no_internet", code: "" });
  expect(keptCrashReports.all).toHaveLength(reports);
  await desk.switch({ offline: false });
  await expect(service.call(echo)).resolves.toMatchObject({ statusCode: 200 });
});

test("a call that ends with its page is no failure", async () => {
  await desk.arrange({ path: "/echo", once: true, delay: 10_000 });
  const page = new AbortController();
  const reports = keptCrashReports.all.length;
  const call = service.call(echo, { signal: page.signal });
  call.catch(() => {});
  await vi.waitFor(async () => expect(await desk.log()).toHaveLength(1));
  page.abort();
  await expect(call).rejects.toMatchObject({ name: "AbortError" });
  await expect(service.call(echo, { signal: page.signal })).rejects.toMatchObject({ name: "AbortError" });
  expect(keptCrashReports.all).toHaveLength(reports);
  expect(await desk.log()).toHaveLength(1);
});

test("what nobody may read is in no log, trace or report", async () => {
  const secrets = ["pass-word-1", "P1234567", "tok-en-9", "Doe", "QX7ZR2"];
  const [password, passport, token, name, reference] = secrets as [string, string, string, string, string];
  const address = fillPath(`${echo}/{0}/seats`, reference);
  requestLog.verbose = true;
  const written: unknown[] = [];
  const original = console.debug;
  console.debug = (...line) => written.push(line);
  for (const [status, body] of [
    [404, { traveller: { name, passport }, access_token: token }],
    [500, { errors: [{ code: "1", message: "Sorry" }], passport }],
    [200, `no JSON ${passport}`],
    [200, { count: passport }],
  ] as const) {
    await desk.arrange({ path: "/echo/*", once: true, status, body });
    const call = service.call(`${address}?passport=${passport}`, {
      method: "post",
      changes: undefined,
      body: { password, list: [{ name }], refreshToken: token },
      query: { name },
      headers: { Authorization: `Bearer ${token}`, adobe_mc: name, "session-token": token },
      decoder: Count,
    });
    const error = await call.catch((reason: unknown) => reason);
    expect(error).toMatchObject({ source: "api" });
    // Features may report or log what they caught, too.
    reportErrorWithApiHeaders(error, [`It failed at ${address}?name=${name} (${address}).`]);
    logDebug("It failed", error);
  }
  requestLog.verbose = false;
  console.debug = original;
  const all = JSON.stringify([written, keptCrashReports.all, keptMonitoringEntries.all]);
  expect(all).toContain("Sorry");
  expect(all).toContain("/echo/{0}/seats");
  expect(secrets.filter((secret) => all.includes(secret))).toEqual([]);
});

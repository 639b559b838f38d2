import { beforeEach, expect, test } from "vitest";
import { ECHO, GATEWAY, PROBES } from "./addresses";
import type { ArrangedAnswer } from "./arranged_answers";
import { desk } from "./desk_client";

const echo = GATEWAY + ECHO;
const outcome = (address: string, init?: RequestInit) =>
  fetch(address, init).then(
    async (answer) => [answer.status, await answer.text()],
    (error: Error) => error.name,
  );

beforeEach(() => desk.reset());

test.each<[string, Omit<ArrangedAnswer, "path">, unknown]>([
  ["a status", { status: 503 }, [503, expect.stringContaining('"errors":[{"code":"503"')]],
  ["a body", { body: [{ a: 1 }] }, [200, '[{"a":1}]']],
  ["an empty body", { body: "" }, [200, ""]],
  ["no JSON", { status: 502, body: "<html>" }, [502, "<html>"]],
  ["silence", { noAnswer: "silent" }, "TimeoutError"],
  ["a broken connection", { noAnswer: "broken" }, "TypeError"],
])("arranged for once, %s comes once", async (_, answer, expected) => {
  await desk.arrange({ path: ECHO, once: true, ...answer });
  // Silence has no end of its own.
  const init = answer.noAnswer === "silent" ? { signal: AbortSignal.timeout(2000) } : {};
  expect(await outcome(echo, init)).toEqual(expected);
  expect(await outcome(echo)).toEqual([200, expect.stringContaining("headers")]);
});

test("the one-time answers come in their order, before the lasting one that replaced another", async () => {
  const calls = { path: `${GATEWAY}/*`, method: "GET" };
  for (const [status, once] of [[410], [411], [501, true], [502, true]] as const)
    await desk.arrange({ ...calls, status, once });
  const statuses: number[] = [];
  for (const method of ["GET", "POST", "GET", "GET", "GET"])
    statuses.push((await fetch(echo, { method })).status);
  expect(statuses).toEqual([501, 200, 502, 411, 411]);
});

test("a call that brings its own answer gets that, and no other call does", async () => {
  const headers = { "Arranged-Answer": JSON.stringify({ status: 503 }) };
  const answers = await Promise.all([fetch(echo, { headers }), fetch(echo)]);
  expect(answers.map(({ status }) => status)).toEqual([503, 200]);
});

test("calls to one path can be told apart by their queries", async () => {
  for (const [id, status] of [
    ["1", 501],
    ["2", 502],
  ] as const)
    await desk.arrange({ path: ECHO, query: { id }, status });
  const ends = ["?id=2", "?id=1&more=1", "?id=3", ""];
  const answers = await Promise.all(ends.map((end) => fetch(echo + end)));
  expect(answers.map(({ status }) => status)).toEqual([502, 501, 200, 200]);
});

test("a delay alone brings the true answer late", async () => {
  await desk.arrange({ path: ECHO, delay: 200 });
  const start = performance.now();
  expect(await (await fetch(echo)).json()).toMatchObject({ path: echo });
  expect(performance.now() - start).toBeGreaterThan(190);
});

test("held answers wait until they are let go, and a reset lets all of them go", async () => {
  const release = await desk.hold({ path: ECHO, status: 418 });
  await desk.hold({ path: `${ECHO}/kept`, once: true });
  const answers = [echo, `${echo}/kept`].map((address) => fetch(address).then(({ status }) => status));
  const early = new Promise((resolve) => setTimeout(resolve, 150, "early"));
  expect(await Promise.race([...answers, early])).toBe("early");
  await release();
  expect(await Promise.race(answers)).toBe(418);
  await desk.reset();
  expect(await answers[1]).toBe(200);
});

test("offline, nothing arrives anywhere until the switch is off again", async () => {
  await desk.switch({ offline: true });
  for (const address of [echo, ...PROBES]) expect(await outcome(address)).toBe("TypeError");
  expect(await desk.log()).toEqual([]);
  await desk.switch({ offline: false });
  expect((await fetch(PROBES[0] ?? "")).ok).toBe(true);
});

test("the desk changes nothing when a wish holds a mistake", async () => {
  await expect(desk.switch({ offline: true, ofline: true })).rejects.toThrow('no switch \\"ofline\\"');
  await expect(desk.switch({ memberRefresh: "maybe" })).rejects.toThrow("can't be");
  await expect(desk.arrange({ path: ECHO, statos: 500 } as ArrangedAnswer)).rejects.toThrow("statos");
  expect((await fetch(echo)).ok).toBe(true);
});

test("log and echo tell what arrived, parts of a form in their order", async () => {
  const form = new FormData();
  form.append("second", "2");
  form.append("first", new File(["ab"], "a.txt", { type: "text/plain" }));
  const answer = await fetch(`${echo}/x?id=1&id=2`, {
    method: "PUT",
    body: form,
    headers: { "App-Trace-Id": "7" },
  });
  const body = [
    { name: "second", value: "2" },
    { name: "first", fileName: "a.txt", type: "text/plain", size: 2 },
  ];
  const arrived = { method: "PUT", path: `${echo}/x`, query: { id: ["1", "2"] }, body };
  expect(await answer.json()).toMatchObject({ ...arrived, headers: { "app-trace-id": "7" } });
  await fetch(`${GATEWAY}/nothing`);
  const [newest, oldest] = await desk.log();
  expect(newest).toMatchObject({ path: `${GATEWAY}/nothing`, status: 404 });
  expect(oldest).toMatchObject({
    ...arrived,
    headers: expect.arrayContaining(["app-trace-id"]),
    status: 200,
  });
});

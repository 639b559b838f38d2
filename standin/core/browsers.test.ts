import { afterEach, expect, test } from "vitest";
import { DESK, ECHO, GATEWAY } from "./addresses";
import { browserOf, slot } from "./browsers";
import { desk } from "./desk_client";

const cookie = { name: "airline", domain: "talvora.localhost" };
const become = (id: string) => cookieStore.set({ ...cookie, value: id });
const forget = () => cookieStore.delete(cookie);

afterEach(forget);

test("browsers don't see each other's airline, and one without its cookie gets a fresh one", async () => {
  await become("one-browser");
  const { access_token } = await desk.memberTokens();
  const asMember = () =>
    fetch(`${GATEWAY}/member-echo`, { headers: { Authorization: `Bearer ${access_token}` } });
  expect((await asMember()).status).toBe(200);

  await become("another-browser");
  expect((await asMember()).status).toBe(401);
  await desk.arrange({ path: ECHO, status: 500 });

  await become("one-browser");
  expect((await fetch(GATEWAY + ECHO)).status).toBe(200);
  expect(await desk.log()).toHaveLength(2);

  await forget();
  expect(await (await fetch(`${DESK}/log`)).json()).toEqual([]);
  expect(document.cookie).toMatch(/airline=[\w-]{36}/);
});

test("the browser that has been away for longest makes room", () => {
  const notes = slot(() => ({ text: "" }));
  for (const id of ["stays", "goes"]) browserOf(id).memory(notes).text = id;
  for (let other = 0; other < 199; other++) {
    browserOf("stays");
    browserOf(`other-${other}`);
  }
  expect(browserOf("stays").memory(notes).text).toBe("stays");
  expect(browserOf("goes").memory(notes).text).toBe("");
});

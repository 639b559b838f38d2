import { expect, test } from "vitest";
import { WEB_HOST } from "../hosts";
import { GATEWAY } from "./addresses";
import { desk } from "./desk_client";

test("texts lead to the airline's sites at the port at which the app is open", async () => {
  for (const path of ["translations", "translations/booking"]) {
    const texts = await (await fetch(`${GATEWAY}/api/zq/mobile-app/configs/${path}`)).text();
    const ports = texts.matchAll(/\.localhost:(\d+)/g);
    expect([...new Set([...ports].map(([, port]) => port))]).toEqual([window.location.port]);
  }
});

test("each host answers for itself", async () => {
  await desk.reset();
  const site = window.location.origin.replace(window.location.hostname, WEB_HOST);
  for (const path of ["/fares?from=LHR", `${GATEWAY}/echo`]) {
    await fetch(site + path, { mode: "no-cors", credentials: "include" });
  }
  await fetch(`${GATEWAY}/echo`);
  expect((await desk.log()).map(({ path }) => path)).toEqual([
    `${GATEWAY}/echo`,
    `/${WEB_HOST}${GATEWAY}/echo`,
    `/${WEB_HOST}/fares`,
  ]);
});

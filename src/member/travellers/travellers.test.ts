import { beforeEach, expect, test } from "vitest";
import { memberTokens } from "#/core/http/member_tokens";
import { readSecureValue } from "#/core/store/secure_store";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { MemberSession, SessionManager } from "#/member/session/session_manager";
import { desk } from "#standin/core/desk_client";
import {
  addSavedTraveller,
  deleteSavedTraveller,
  refreshSavedTravellers,
  updateSavedTraveller,
} from "./travellers_service";

beforeEach(async () => memberTokens.signIn(await desk.memberTokens({ member: "blue" })));

test("travellers are added, changed and deleted, and every key is sent", async () => {
  const service = getPeloraRemoteDataSource();
  await addSavedTraveller(service, { firstName: "Ada", lastName: "Okafor", passportNumber: "" });
  const sent = (await desk.log())[0]?.body;
  expect(Object.keys(sent as object)).toHaveLength(11);
  expect(sent).toMatchObject({ id: null, passportNumber: "" });
  await refreshSavedTravellers();
  const [ada] = SessionManager.savedTravellers.items ?? [];
  await updateSavedTraveller(service, { ...ada, firstName: "Adaeze" });
  await refreshSavedTravellers();
  expect(SessionManager.savedTravellers.items).toMatchObject([{ id: ada?.id, firstName: "Adaeze" }]);
  await deleteSavedTraveller(service, { id: ada?.id ?? null });
  await refreshSavedTravellers();
  expect(SessionManager.savedTravellers.items).toEqual([]);
});

test("a traveller without id is neither changed nor deleted, and nothing is sent", async () => {
  await desk.clearLog();
  const service = getPeloraRemoteDataSource();
  for (const id of [null, ""]) {
    await expect(updateSavedTraveller(service, { id })).rejects.toMatchObject({ source: "api" });
    await expect(deleteSavedTraveller(service, { id })).rejects.toMatchObject({ source: "api" });
  }
  expect(await desk.log()).toEqual([]);
});

test("whoever can't be read any more stays as known, also for the next start, until the airline says that they have gone", async () => {
  const answer = (...items: object[]) =>
    desk.arrange({ path: "*/travellers", body: { data: { items } }, once: true });
  const names = (session: MemberSession) => session.savedTravellers.items?.map(({ firstName }) => firstName);
  const [ada, ben] = [
    { id: "1", firstName: "Ada" },
    { id: "2", firstName: "Ben" },
  ];
  await answer(ada, ben);
  await refreshSavedTravellers();
  await answer({ ...ada, firstName: 7 }, { ...ben, firstName: "Benjamin" });
  await refreshSavedTravellers();
  const afterRestart = new MemberSession();
  await afterRestart.restoreMemberProfileCache();
  for (const session of [SessionManager, afterRestart]) expect(names(session)).toEqual(["Benjamin", "Ada"]);
  await answer(ben);
  await refreshSavedTravellers();
  expect(names(SessionManager)).toEqual(["Ben"]);
});

test.each([
  ["an empty list", { data: { items: [] } }, '{"items":[]}', []],
  ["a list without items", { data: {} }, "{}", undefined],
  ["no list", {}, "{}", undefined],
])("%s is kept as such", async (_, body, stored, items) => {
  await SessionManager.storeSavedTravellers({ data: { items: undefined } });
  await desk.arrange({ path: "*/travellers", body });
  await refreshSavedTravellers();
  expect(await readSecureValue("member/profiles", "travellers")).toBe(stored);
  const afterRestart = new MemberSession();
  await afterRestart.restoreMemberProfileCache();
  expect(afterRestart.savedTravellers.items).toEqual(items);
});

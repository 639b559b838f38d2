import { beforeEach, expect, test, vi } from "vitest";
import { loadLocalSettings } from "#/core/store/local_settings";
import { updateMembership } from "#/member/profile/personal/update_membership";
import {
  fetchTravelPreferences,
  storedPreferences,
  updateTravelPreferences,
} from "#/member/profile/preferences/travel_preferences_service";
import { signIn } from "#/member/profile/testing";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { refreshProfile } from "#/member/session/profile_refresh";
import { SessionManager } from "#/member/session/session_manager";
import {
  deleteSavedTraveller,
  readSavedTravellers,
  updateSavedTraveller,
} from "#/member/travellers/travellers_service";
import { desk } from "#standin/core/desk_client";

const service = getPeloraRemoteDataSource();

beforeEach(async () => {
  await desk.reset();
  await loadLocalSettings();
  await signIn("gold");
  await readSavedTravellers();
  await fetchTravelPreferences();
});

const firstTraveller = () => SessionManager.savedTravellers.items?.[0] ?? {};

interface Removable {
  readonly path: string;
  readonly method?: string;
  /** The answer of a service that leaves out what is empty. */
  readonly without: () => Record<string, unknown>;
  readonly read: () => Promise<unknown>;
  readonly known: () => unknown;
  readonly empty: () => Promise<unknown>;
}

const removable: Readonly<Record<string, Removable>> = {
  "a passport": {
    path: "*/VTX-Auth/membership",
    method: "POST",
    without: () => ({ ...SessionManager.profile, passportNumber: undefined }),
    read: () => refreshProfile(service),
    known: () => SessionManager.profile.passportNumber,
    empty: () => updateMembership(service, { ...SessionManager.profile, passportNumber: "" }),
  },
  "a traveller's passport": {
    path: "*/member/travellers",
    method: "GET",
    without: () => ({ data: { items: [{ ...firstTraveller(), passportNumber: undefined }] } }),
    read: readSavedTravellers,
    known: () => SessionManager.savedTravellers.items?.[0]?.passportNumber,
    empty: () => updateSavedTraveller(service, { ...firstTraveller(), passportNumber: "" }),
  },
  "the last traveller": {
    path: "*/member/travellers",
    method: "GET",
    without: () => ({ data: {} }),
    read: readSavedTravellers,
    known: () => SessionManager.savedTravellers.items?.[0]?.firstName,
    empty: async () => {
      SessionManager.savedTravellers = { items: SessionManager.savedTravellers.items?.slice(0, 1) };
      await deleteSavedTraveller(service, { id: null, ...firstTraveller() });
    },
  },
  "a seat": {
    path: "*/mobileservices/member/travel-preferences",
    method: "GET",
    without: () => ({ data: {} }),
    read: () => fetchTravelPreferences(),
    known: async () => (await storedPreferences.read())?.preferredSeating,
    empty: async () => {
      const stored = (await storedPreferences.read()) ?? {};
      await updateTravelPreferences({ ...stored, preferredSeating: "" }, stored);
    },
  },
};

test.each(Object.entries(removable))(
  "%s that answers leave out stays for a day, and is gone then",
  async (_, { path, method, without, read, known }) => {
    const before = await known();
    expect(before).toBeTruthy();
    await desk.arrange({ path, method, body: without() });
    await read();
    vi.useFakeTimers({ now: Date.now() + 23 * 3_600_000, toFake: ["Date"] });
    await read();
    expect(await known()).toBe(before);
    vi.setSystemTime(Date.now() + 2 * 3_600_000);
    await read();
    expect(await known()).toBeFalsy();
  },
);

test.each(Object.entries(removable))(
  "%s that people remove is gone with the next answer, though that to their change was lost",
  async (_, { path, method, without, read, known, empty }) => {
    await desk.arrange({ path: `${path}*`, method: "PUT", noAnswer: "lost", once: true });
    await desk.arrange({ path: `${path}*`, method: "DELETE", noAnswer: "lost", once: true });
    await desk.arrange({ path, method, body: without() });
    await expect(empty()).rejects.toHaveProperty("outcome", "unknown");
    expect(await known()).toBeTruthy();
    await read();
    expect(await known()).toBeFalsy();
  },
);

test("a new address has no second line of the old one", async () => {
  const { homAddressLine2, ...rest } = SessionManager.profile;
  expect(homAddressLine2).toBeTruthy();
  const body = { ...rest, homAddressLine1: "4 Quay Street" };
  await desk.arrange({ path: "*/VTX-Auth/membership", method: "POST", body });
  await refreshProfile(service);
  expect(SessionManager.profile.homAddressLine2).toBeFalsy();
});

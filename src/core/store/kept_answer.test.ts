import * as v from "valibot";
import { expect, test, vi } from "vitest";
import { setLocale } from "#/toolkit/translations";
import { storedCountry } from "./chosen_country";
import { keptAnswer } from "./kept_answer";
import { localEntry } from "./local_entry";
import { memoryCacheRemove } from "./memory_cache";

const entry = localEntry("phone", "seats", v.array(v.string()));
const restart = () => memoryCacheRemove("");

test("a list is asked for once in a run; the stored one stands in for a failure, until the next try", async () => {
  const fetchSeats = vi.fn<() => Promise<string[]>>().mockRejectedValue(new Error("The network is down"));
  const readSeats = keptAnswer(entry, fetchSeats);
  await expect(readSeats()).rejects.toThrow("The network is down");

  fetchSeats.mockResolvedValue(["window"]);
  expect(await Promise.all([readSeats(), readSeats()])).toEqual([["window"], ["window"]]);
  expect(await readSeats()).toEqual(["window"]);
  expect(fetchSeats).toHaveBeenCalledTimes(2);

  restart();
  fetchSeats.mockRejectedValueOnce(new Error("The network is down")).mockResolvedValue(["aisle"]);
  expect(await readSeats()).toEqual(["window"]);
  expect(await readSeats()).toEqual(["aisle"]);
  expect(entry.read()).toEqual(["aisle"]);
});

test("with another language or country a list is asked for anew, and a late answer is kept for those who change back", async () => {
  restart();
  const answers: ((seats: string[]) => void)[] = [];
  const fetchSeats = vi.fn(() => new Promise<string[]>((answer) => answers.push(answer)));
  const readSeats = keptAnswer(localEntry("phone", "local_seats", v.array(v.string())), fetchSeats);
  const english = readSeats();
  setLocale("fr_FR");
  const french = readSeats();
  answers[1]?.(["hublot"]);
  expect(await french).toEqual(["hublot"]);
  answers[0]?.(["window"]);
  expect(await english).toEqual(["window"]);
  expect(await readSeats()).toEqual(["hublot"]);
  setLocale("en_GB");
  expect(await readSeats()).toEqual(["window"]);
  await storedCountry.write({ Code: "FR" });
  void readSeats();
  expect(fetchSeats).toHaveBeenCalledTimes(3);
});

test("an answer without any content takes no place, and the next caller asks again", async () => {
  const Seats = v.object({ seats: v.array(v.string()) });
  const kept = localEntry("phone", "seats_by_name", Seats);
  const fetchSeats = vi.fn<() => Promise<{ seats: string[] }>>();
  const readSeats = keptAnswer(kept, fetchSeats.mockResolvedValueOnce({ seats: [] }));
  expect(await readSeats()).toEqual({ seats: [] });
  expect(kept.isStored()).toBe(false);

  fetchSeats.mockResolvedValueOnce({ seats: ["window"] }).mockResolvedValue({ seats: [] });
  expect(await readSeats()).toEqual({ seats: ["window"] });
  restart();
  expect(await readSeats()).toEqual({ seats: ["window"] });
  expect(kept.read()).toEqual({ seats: ["window"] });
});

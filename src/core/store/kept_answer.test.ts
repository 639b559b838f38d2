import * as v from "valibot";
import { beforeAll, expect, test, vi } from "vitest";
import { keptAnswer } from "./kept_answer";
import { localEntry } from "./local_entry";
import { loadLocalSettings } from "./local_settings";
import { memoryCacheRemove } from "./memory_cache";

const entry = localEntry("phone", "seats", v.array(v.string()));
const restart = () => memoryCacheRemove("");

beforeAll(() => loadLocalSettings());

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

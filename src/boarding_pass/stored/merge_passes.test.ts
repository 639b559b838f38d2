import { expect, test } from "vitest";
import { compactGroups } from "./merge_passes";

test("groups of the same booking and route become one, and no other booking gets into it", () => {
  const route = { originCode: "LHR", destinationCode: "QVZ" };
  const pass = (id: string, recloc?: string) => ({ id, bodyAdditional: { recloc } });
  const groups = compactGroups([
    { ...route, boardingPasses: [pass("1", "AAAAAA")] },
    { ...route, pnr: "BBBBBB", boardingPasses: [pass("2")] },
    { ...route, pnr: "older", boardingPasses: [pass("1", "AAAAAA"), pass("3", "AAAAAA")] },
    { ...route, pnr: "CCCCCC", boardingPasses: [pass("4")] },
  ]);
  expect(groups.map(({ pnr, boardingPasses = [] }) => [pnr, ...boardingPasses.map(({ id }) => id)])).toEqual([
    ["AAAAAA", "1", "3"],
    ["BBBBBB", "2"],
    ["CCCCCC", "4"],
  ]);
});

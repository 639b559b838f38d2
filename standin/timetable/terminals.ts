import type { Airport } from "./airports";
import type { Operator } from "./network";

/** Terminals of the airline's own flights, and of those of partners. Elsewhere there is one building, which needs no number. */
const TERMINALS: Readonly<Record<string, readonly [own: string, partners: string]>> = {
  QVZ: ["1", "2"],
  LHR: ["4", "2"],
  CDG: ["1", "2"],
  JFK: ["4", "8"],
  SIN: ["3", "1"],
  CGK: ["3", "2"],
  FRA: ["1", "2"],
  SYD: ["1", "2"],
  LAX: ["6", "3"],
  NRT: ["1", "2"],
  HND: ["3", "2"],
  DEL: ["3", "1"],
  GRU: ["3", "2"],
  ORD: ["5", "1"],
  MEL: ["2", "4"],
  MAD: ["4", "2"],
  YYZ: ["3", "1"],
  MAN: ["2", "3"],
  DUB: ["2", "1"],
  KUL: ["1", "2"],
  MNL: ["3", "1"],
  ICN: ["1", "2"],
  PEK: ["3", "2"],
  PVG: ["2", "1"],
  BOM: ["2", "1"],
  BLR: ["2", "1"],
  FCO: ["3", "1"],
  BCN: ["1", "2"],
  MUC: ["1", "2"],
  KIX: ["1", "2"],
};

export function terminalAt({ code }: Airport, operator: Operator): { readonly terminal?: string } {
  const [own, partners] = TERMINALS[code] ?? [];
  const terminal = operator === "own" ? own : partners;
  return terminal && operator !== "rail" ? { terminal } : {};
}

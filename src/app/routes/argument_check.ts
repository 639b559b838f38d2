import type { ArgumentKind, ArgumentRule } from "#/toolkit/routes";
import { readLinkFlag } from "./link_parts";

type Arguments = Readonly<Record<string, unknown>>;

/**
 * Arguments as a page may rely on them. Texts, which are all that a link brings, are read as what the page takes. An optional
 * one that can't be read is left out; without a required one there is no page. Whatever else comes along stays.
 */
export function readArguments(
  rules: Readonly<Record<string, ArgumentRule>>,
  args: Arguments,
): Arguments | undefined {
  const read: Record<string, unknown> = { ...args };
  for (const [name, rule] of Object.entries(rules)) {
    const value = readValue(args[name], rule.replace("?", "") as ArgumentKind);
    if (value !== undefined) read[name] = value;
    else if (rule.endsWith("?")) delete read[name];
    else return undefined;
  }
  return read;
}

function readValue(value: unknown, kind: ArgumentKind): unknown {
  if (value === null || value === undefined) return undefined;
  switch (kind) {
    case "integer":
      return readInteger(value);
    case "flag":
      return readLinkFlag(value);
    case "texts":
      return Array.isArray(value) && value.every((item) => typeof item === "string") ? value : undefined;
    case "list":
      return Array.isArray(value) ? value : undefined;
    case "object":
      return typeof value === "object" && !Array.isArray(value) ? value : undefined;
    default:
      return typeof value === (kind === "text" ? "string" : kind) ? value : undefined;
  }
}

function readInteger(value: unknown): number | undefined {
  const number = typeof value === "string" && /^\s*-?\d+\s*$/.test(value) ? Number(value) : value;
  return Number.isSafeInteger(number) ? (number as number) : undefined;
}

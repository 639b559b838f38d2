import * as v from "valibot";
import { beforeEach, expect, test } from "vitest";
import { optionalText } from "#/core/records";
import { readChosenCountry, storedCountry } from "./chosen_country";
import { localEntry } from "./local_entry";
import { hasLocalKey, loadLocalSettings, readLocalString, writeLocalString } from "./local_settings";
import { deleteMemberEntries, hasMemberEntries } from "./member_entries";
import { memoryEntry } from "./memory_entry";
import { closeOffMemberEntries, openMemberEntries } from "./owner";
import { secureBox, secureEntry } from "./secure_entry";
import { writeSecureValue } from "./secure_store";

const Note = v.object({ text: optionalText });

beforeEach(() => openMemberEntries());

test.each([
  ["a text", v.string(), '{"looks": "like JSON"}'],
  ["a flag", v.boolean(), false],
  ["a number", v.number(), 5],
  ["a list", v.array(v.string()), ["a", "b"]],
  ["a record", Note, { text: "true" }],
])("%s comes back as it was, from the settings and from the secure store", async (_, schema, value) => {
  const kept = schema as v.GenericSchema<unknown, unknown>;
  const setting = localEntry("phone", "kept", kept);
  const secret = secureEntry("phone", "kept", "main", kept);
  await Promise.all([setting.write(value), secret.write(value)]);
  await loadLocalSettings();
  expect([setting.read(), await secret.read()]).toEqual([value, value]);
});

test("what can't be read counts as never stored, and spoils nothing beside it", async () => {
  await writeLocalString("country_chosen", '{"Code":44}');
  expect(readChosenCountry()).toEqual({});
  expect(hasLocalKey("country_chosen")).toBe(false);
  await storedCountry.write({ Code: "GB" });
  expect(readLocalString("country_chosen")).toBe('{"Code":"GB","Name":null,"Currency":null}');

  const notes = secureBox("phone", "memos", Note);
  await notes.entry("good").write({ text: "good" });
  await writeSecureValue("memos", "bad", '{"text": 1}');
  expect(await notes.entry("bad").read()).toBeUndefined();
  expect(await notes.readAll()).toEqual([{ text: "good" }]);
});

test("everything of the member goes at once, and nothing comes in afterwards", async () => {
  const entries = (["member", "phone"] as const).map((owner) => ({
    setting: localEntry(owner, "note", Note),
    secret: secureEntry(owner, "notes", "main", Note),
    large: secureEntry(owner, "notes", "large", v.string()),
    memory: memoryEntry<string>(owner, "note"),
  }));
  const write = () =>
    entries.map(({ setting, secret, large, memory }) => {
      memory.write("x");
      return [setting.write({}), secret.write({}), large.write("x".repeat(300_000))];
    });
  await Promise.all(write().flat().slice(0, 2));
  const onItsWay = write().flat();
  await deleteMemberEntries();
  await Promise.all([...onItsWay, ...write().flat()]);
  expect(await hasMemberEntries()).toBe(false);
  // An entry that is left would be found by another member.
  openMemberEntries();
  const left = entries.map(({ setting, secret, large, memory }) =>
    Promise.all([setting.read(), secret.read(), large.isStored(), memory.read()]),
  );
  expect(await Promise.all(left)).toEqual([
    [undefined, undefined, false, undefined],
    [{}, {}, true, "x"],
  ]);
});

test("nobody gets at what is closed off, and nothing of it is lost", async () => {
  const setting = localEntry("member", "choice", v.string());
  const memory = memoryEntry<string>("member", "order");
  const notes = secureBox("member", "memos", v.string());
  const secret = notes.entry("main");
  const readAll = async () => [
    [setting.read(), memory.read(), await secret.read(), await secret.readToChange(), await notes.readAll()],
    [setting.isStored(), await secret.isStored()],
  ];
  await Promise.all([setting.write("mine"), secret.write("old")]);
  memory.write("mine");
  const onItsWay = secret.write("mine");
  closeOffMemberEntries();
  await onItsWay;
  expect(await readAll()).toEqual([
    [undefined, undefined, undefined, undefined, []],
    [false, false],
  ]);
  memory.write("a guest's");
  await Promise.all([setting.write("a guest's"), secret.write("a guest's")]);
  await Promise.all([setting.remove(), secret.remove()]);
  openMemberEntries();
  expect(await readAll()).toEqual([
    ["mine", "mine", "mine", "mine", ["mine"]],
    [true, true],
  ]);
});

test("a small secret doesn't wait for a large one of another key", async () => {
  const done: string[] = [];
  const large = secureEntry("phone", "notes", "large", v.string());
  const small = secureEntry("phone", "notes", "small", v.string());
  const writes = [
    large.write("x".repeat(1_500_000)).then(() => done.push("large")),
    small.write("x").then(() => done.push("small")),
  ];
  await Promise.all(writes);
  expect(done).toEqual(["small", "large"]);
});

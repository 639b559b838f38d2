import { observer } from "mobx-react-lite";
import { useState } from "react";
import * as v from "valibot";
import { localEntry } from "./local_entry";
import { secureEntry } from "./secure_entry";

const setting = localEntry("phone", "gallery_text", v.string());
const secret = secureEntry("phone", "gallery", "gallery_text", v.string());
const largeSecret = secureEntry("phone", "gallery", "large", v.string());

const LARGE_SECRET = JSON.stringify(
  Array.from({ length: 40_000 }, (_, seat) => ({ seat, name: "Zoe" })),
).slice(0, 1_000_000);

/** How long the page couldn't answer a finger while `work` was being done, in milliseconds. */
async function longestPause(work: () => Promise<unknown>): Promise<number> {
  let longest = 0;
  let last = performance.now();
  let isWorking = true;
  const done = work().finally(() => {
    isWorking = false;
  });
  while (isWorking) {
    await new Promise((passed) => setTimeout(passed));
    const now = performance.now();
    longest = Math.max(longest, now - last);
    last = now;
  }
  await done;
  return longest;
}

async function measureLargeSecret(): Promise<string> {
  let isSame = false;
  const pause = await longestPause(async () => {
    await largeSecret.write(LARGE_SECRET);
    isSame = (await largeSecret.read()) === LARGE_SECRET;
  });
  return isSame ? `${pause.toFixed(1)} ms` : "The secret has changed";
}

/** Keeps a text as a setting or a secret. Reload the app to see that it stays. */
export default observer(function StoresGallery() {
  const [text, setText] = useState(setting.read() ?? "");
  const [outcome, setOutcome] = useState("");

  const keepAsSetting = async () =>
    setOutcome((await setting.write(text)) ? "Stored as a setting" : "Not stored");
  const keepAsSecret = async () => {
    await secret.write(text);
    setOutcome("Stored as a secret");
  };
  const readSecret = async () => setOutcome((await secret.read()) ?? "No secret");
  const measure = async () => setOutcome(await measureLargeSecret());

  return (
    <>
      <input aria-label="Text" value={text} onChange={({ target }) => setText(target.value)} />
      <button type="button" onClick={keepAsSetting}>
        Keep as a setting
      </button>
      <button type="button" onClick={keepAsSecret}>
        Keep as a secret
      </button>
      <button type="button" onClick={readSecret}>
        Read the secret
      </button>
      <button type="button" onClick={measure}>
        Longest pause with a secret of 1 MB
      </button>
      <output aria-label="Outcome">{outcome}</output>
    </>
  );
});

import { expect, test, vi } from "vitest";
import { repeatedQuestion } from "./ask_again";

test("questions come ever more rarely, outlive a failure, begin anew with each payment, and end", async () => {
  vi.useFakeTimers();
  const seconds: number[] = [];
  const start = Date.now();
  const answers = [true, "failure", true, true, false];
  const begin = repeatedQuestion(async () => {
    seconds.push((Date.now() - start) / 1000);
    const answer = answers.shift();
    if (answer === "failure") throw new Error("The airline is silent");
    return answer === true;
  });
  begin();
  await vi.advanceTimersByTimeAsync(40_000);
  expect(seconds).toEqual([5, 15, 35]);
  begin();
  await vi.advanceTimersByTimeAsync(600_000);
  expect(seconds).toEqual([5, 15, 35, 45, 55]);
});

// Writes anew which of Android's classes the halves are compiled against. android/jvm/README.md says when and how.
import { spawnSync } from "node:child_process";
import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { filesIn, halvesSources, jvm, signatures } from "./halves.mjs";
import { root, run } from "./setup.mjs";

const listings = [...process.argv.slice(2), join(jvm, "androidx.txt"), join(jvm, "huawei.txt")];
const work = mkdtempSync(join(tmpdir(), "signatures-"));
const [all, classes, log, list] = ["all", "classes", "log.txt", "sources.txt"].map((name) =>
  join(work, name),
);
const tool = join(root, "scripts", "signatures.mjs");

run("node", tool, all, ...listings);
writeFileSync(list, filesIn(all, ".java").join("\n"));
run("javac", "-nowarn", "-encoding", "UTF-8", "-d", classes, `@${list}`);

// Only the log tells which classes the compiler has looked at.
writeFileSync(list, halvesSources().join("\n"));
const compiling = ["-nowarn", "-verbose", "-encoding", "UTF-8", "-cp", classes, "-d", join(work, "halves")];
const { stderr, status } = spawnSync("javac", [...compiling, `@${list}`], {
  encoding: "utf8",
  maxBuffer: 1e9,
});
if (status !== 0) {
  console.error(stderr.replace(/^\[.*\n/gm, ""));
  process.exit(1);
}
writeFileSync(log, stderr);
rmSync(signatures, { recursive: true, force: true });
run("node", tool, signatures, ...listings, "--", log, ...halvesSources());
rmSync(work, { recursive: true });

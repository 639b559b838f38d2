// Turns Android's public API listing into Java sources to compile against. Their methods do nothing and answer with
// 0, false or null.
//
//   node signatures.mjs OUT LISTING…                    all classes; of two listings, the later one wins
//   node signatures.mjs OUT LISTING… -- LOG SOURCE…     only those that `javac -verbose` has loaded, by its log, with
//                                                       the members whose names the sources mention
import { mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";

const [out, ...given] = process.argv.slice(2);
const end = given.includes("--") ? given.indexOf("--") : given.length;
const [log, ...sources] = given.slice(end + 1);

const annotation = /@(?!interface)[\w.]+(\((?:[^()"]|"[^"]*"|\([^()]*\))*\))?\s*/g;
const classLine =
  /^((?:[a-z-]+ )*?)(class|interface|enum|@interface) ([\w.]+)(<.*?>(?= extends| implements|$))?(?: extends (.*?))?(?: implements (.*))?$/;
const constructorLine = /^ctor (.*?)(<.*> )?([\w.]+)\((.*)\)(.*);$/;
const field = /^field (.*?)([\w.]+(?:<.*>)?(?:\[\])*) (\w+)(?: = (.*?))?;( \/\/.*)?$/;
const method =
  /^method ((?:(?:public|protected|static|abstract|final|default|native|synchronized) )*)(.*?) (\w+)\((.*)\)(.*);$/;
/** Packages that the JDK has itself. */
const ofJdk = /^(java|javax(?!\.microedition)|org\.w3c|org\.xml\.sax|junit|dalvik\.bytecode)(\.|$)/;
const numbers = ["int", "long", "float", "double", "short", "byte", "char"];

const classes = new Map();
for (const listing of given.slice(0, end)) read(readFileSync(listing, "utf8"));
// Parts of the listing name these classes, none describes them.
for (const name of [
  "net.ipsec.ike.IkeTunnelConnectionParams",
  "net.wifi.WifiSsid",
  "app.appsearch.GenericDocument",
])
  enter("android", `public class ${name}`);

function read(text) {
  let place;
  let owner;
  for (const line of text.split("\n")) {
    const entry = line.replace(annotation, "").trim();
    if (line.startsWith("package ")) place = entry.slice(8, -2);
    else if (!entry || entry === "}" || entry.startsWith("//") || ofJdk.test(place)) continue;
    else if (/^ {2}\S/.test(line)) owner = enter(place, entry.slice(0, -2));
    else owner.members.push(entry);
  }
}

function enter(place, text) {
  const [, modifiers, kind, path, generics = "", parents = "", interfaces = ""] = classLine.exec(text);
  const name = `${place}.${path}`;
  const cut = name.lastIndexOf(".");
  const entered = {
    name,
    modifiers,
    kind,
    generics,
    members: [],
    simple: name.slice(cut + 1),
    outer: name.slice(0, cut),
  };
  classes.set(name, Object.assign(entered, { parents: split(parents), interfaces: split(interfaces) }));
  return entered;
}

/** Splits types at commas and blanks outside of brackets. */
function split(types, separator = /[, ]/) {
  const parts = [""];
  let depth = 0;
  for (const sign of types) {
    depth += "<(".includes(sign) - ">)".includes(sign);
    if (!depth && separator.test(sign)) parts.push("");
    else parts[parts.length - 1] += sign;
  }
  return parts.map((part) => part.trim()).filter(Boolean);
}

const parameters = (types) => split(types, /,/);
const named = (types) =>
  parameters(types)
    .map((type, place) => `${type} p${place}`)
    .join(", ");

function nothing(type) {
  if (type === "boolean") return "false";
  return `(${type.replace("...", "[]").replace(/<.*>/, "")}) ${numbers.includes(type) ? "0" : "null"}`;
}

/** The arguments that constructors of the JDK want from their subclasses. */
const jdkNeeds = {
  "java.text.ParseException": '"", 0',
  "java.text.Format.Field": '""',
  "java.lang.Character.Subset": '""',
  "java.io.FilterInputStream": "null",
  "java.io.FilterOutputStream": "null",
  "java.io.InputStreamReader": "null",
  "java.util.concurrent.FutureTask": "null",
  "java.security.Provider": '"", 0.0, ""',
  "java.io.FileInputStream": "(java.io.FileDescriptor) null",
  "java.io.FileOutputStream": "(java.io.FileDescriptor) null",
  "java.util.EventObject": '""',
  "java.nio.charset.Charset": '"", null',
};

function superCall({ parents: [parent = ""] }) {
  const base = parent.replace(/<.*/, "");
  if (jdkNeeds[base]) return `super(${jdkNeeds[base]});`;
  const { members = [], generics } = (isKept(base) && classes.get(base)) || {};
  const all = members
    .filter((member) => member.startsWith("ctor"))
    .map((member) => parameters(constructorLine.exec(member)[4]));
  if (!all.length || all.some((types) => !types.length)) return "";
  const types = all.find((types) => types.every(isKept)) ?? all[0];
  return `super(${types.map((type) => nothing(generics.match(/\w+/g)?.includes(type) ? "Object" : type)).join(", ")});`;
}

function writeField({ kind }, text) {
  const [, modifiers, type, name, value] = field.exec(text);
  if (value === undefined) {
    if (kind === "class" && !modifiers.includes("static"))
      return `${modifiers.replace("final ", "")}${type} ${name};`;
    // The value isn't a constant, or the compiler would copy it.
    const unknown = type === "boolean" ? 'Boolean.parseBoolean("")' : `(${type}) Integer.parseInt("0")`;
    return `${modifiers}${type} ${name} = ${type === "boolean" || numbers.includes(type) ? unknown : "null"};`;
  }
  if (type === "long") return `${modifiers}long ${name} = ${value.replace(/L?$/, "L")};`;
  const number = value.startsWith("(") ? value.replace(/f$/, "") : value;
  return `${modifiers}${type} ${name} = ${numbers.includes(type) ? `(${type}) ` : ""}${number};`;
}

function writeMethod({ name: owner, kind }, text) {
  let [, modifiers, type, name, types, tail] = method.exec(text);
  if (kind === "enum" && (name === "valueOf" || (name === "values" && !types))) return "";
  if (kind === "@interface") return `${modifiers.replace("abstract ", "")}${type} ${name}()${tail};`;
  modifiers = modifiers.replace(/(native|synchronized) /g, "");
  // The listing leaves out what the subclasses of these make of their methods.
  if (kind === "enum" || /CellSignalStrength$|ViewGroup$/.test(owner))
    modifiers = modifiers.replace("abstract ", "");
  if (owner === "android.util.AttributeSet") modifiers = "public ";
  const isOpen =
    modifiers.includes("abstract") || (kind === "interface" && !/static|default/.test(modifiers));
  if (kind === "interface") modifiers = modifiers.replace(/(abstract|final) /g, "");
  const result = type.replace(/^<.*?> (?=\S+$)/, "");
  const body =
    result === "void"
      ? "{}"
      : `{ return ${numbers.includes(result) ? 0 : nothing(result).replace(/^\(.*\) /, "")}; }`;
  return `${modifiers}${type} ${name}(${named(types)})${tail}${isOpen ? ";" : ` ${body}`}`;
}

function write(owner) {
  const { name, kind, simple, generics, members } = owner;
  const modifiers = owner.modifiers.replace(kind === "class" ? /(non-)?sealed /g : /(abstract|final) /g, "");
  const parents = owner.parents.filter(isKept);
  const interfaces = owner.interfaces.filter(
    (type) => isKept(type) && type !== "java.lang.annotation.Annotation",
  );
  const above = kind === "interface" ? [...parents, ...interfaces] : parents;
  const lines = [`${modifiers}${kind} ${simple}${generics}`];
  if (above.length) lines[0] += ` extends ${above.join(", ")}`;
  if (/class|enum/.test(kind) && interfaces.length) lines[0] += ` implements ${interfaces.join(", ")}`;
  lines[0] += " {";
  const constants = members.filter((member) => member.startsWith("enum_constant"));
  if (kind === "enum") lines.push(`${constants.map((member) => /(\w+);$/.exec(member)[1]).join(", ")};`);
  if (kind === "class" && !members.some((member) => member.startsWith("ctor")))
    lines.push(`${simple}() { ${superCall(owner)} }`);
  for (const member of members.filter(isMentioned)) {
    if (member.startsWith("field")) lines.push(writeField(owner, member));
    if (member.startsWith("method")) lines.push(writeMethod(owner, member));
    if (!member.startsWith("ctor") || kind !== "class") continue;
    const [, access, own = "", , types, tail] = constructorLine.exec(member);
    lines.push(`${access}${own}${simple}(${named(types)})${tail} { ${superCall(owner)} }`);
  }
  for (const inner of classes.values())
    if (inner.outer === name && isKept(inner.name)) lines.push(...write(inner));
  return [...lines.filter(Boolean), "}"];
}

const loaded = log && new Set();
for (const [, path] of loaded ? readFileSync(log, "utf8").matchAll(/\[loading (.+)\.class\W/g) : []) {
  const steps = path.replaceAll("$", ".").split(/[/(]/);
  const name = steps.map((_, place) => steps.slice(place).join(".")).find((name) => classes.has(name));
  for (let entry = classes.get(name); entry; entry = classes.get(entry.outer)) loaded.add(entry.name);
}
const mentioned = new Set(["compareTo", "close", "subSequence"]);
for (const source of sources)
  for (const [word] of readFileSync(source, "utf8").matchAll(/\w+/g)) mentioned.add(word);
// Whoever extends or implements a class has to have its open methods.
for (const name of loaded ?? []) {
  const { kind, members } = classes.get(name);
  for (const member of members)
    if (member.includes(" abstract ") || (kind === "interface" && !/ (default|static) /.test(member)))
      mentioned.add(nameOf(member));
}

function nameOf(member) {
  return /(\w+)(?:\(| =|;)/.exec(member)?.[1];
}

/** Whether all classes that a text names are there. */
function isKept(text) {
  return !loaded || (text.match(/[\w.]+/g) ?? []).every((name) => !classes.has(name) || loaded.has(name));
}

function isMentioned(member) {
  return (
    !loaded ||
    ((member.startsWith("ctor") || mentioned.has(nameOf(member))) && isKept(member.replace(/ = .*/, "")))
  );
}

for (const owner of classes.values()) {
  if (classes.has(owner.outer) || !isKept(owner.name)) continue;
  const file = join(out, `${owner.name.replaceAll(".", "/")}.java`);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, `package ${owner.outer};\n${write(owner).join("\n")}\n`);
}

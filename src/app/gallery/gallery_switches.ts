import { action, observable } from "mobx";
import shippedColors from "#/design/base/tokens/packaged/systemdesign_default.json";
import shippedType from "#/design/base/tokens/packaged/typography_default.json";
import { StyleKit } from "#/design/base/tokens/style_kit";
import { BuiltInTranslations, type TranslationTables } from "#/toolkit/built_in_translations";
import { setLocale, setTranslations } from "#/toolkit/translations";
import otherLook from "./other_look.json";

type Texts = Readonly<Record<string, string>>;

const textFiles = import.meta.glob<Texts>(
  ["/standin/**/*.{en_GB,fr_FR}.json", "/standin/**/*.{en_GB,fr_FR}.booking.json"],
  { import: "default" },
);
let tables: TranslationTables = {};

const root = document.documentElement;

/** What can be changed about everything in the gallery, and how. */
const effects = {
  "Long texts": (on: boolean) => setTranslations("app", on ? twiceAsLong(tables) : tables),
  "Large type": (on: boolean) => {
    root.style.fontSize = on ? "200%" : "";
  },
  "Right to left": (on: boolean) => {
    root.dir = on ? "rtl" : "ltr";
  },
  "Second language": (on: boolean) => setLocale(on ? "fr_FR" : "en_GB"),
  "Another look": (on: boolean) => {
    StyleKit.setColorTokens(on ? otherLook.colors : shippedColors);
    StyleKit.setTypography(on ? otherLook.typography : shippedType);
  },
  "Slow pictures": async (on: boolean) => {
    await fetch("/airline/desk/answers", { method: "DELETE" });
    const body = JSON.stringify({ path: "/pictures/*", delay: 3000 });
    if (on) await fetch("/airline/desk/answers", { method: "POST", body });
  },
};

export type GallerySwitch = keyof typeof effects;

export const gallerySwitches = Object.keys(effects) as GallerySwitch[];

const on = observable.set<GallerySwitch>();

export const isOn = (name: GallerySwitch): boolean => on.has(name);

export const turn = action((name: GallerySwitch, way: boolean): void => {
  if (way) on.add(name);
  else on.delete(name);
  void effects[name](way);
});

/** Takes the texts from the stand-in's files: whoever opens the gallery may not have passed the start. */
export async function loadGalleryTexts(): Promise<void> {
  if (Object.keys(tables).length) return;
  const loaded: Record<string, Texts> = { ...BuiltInTranslations };
  for (const [file, load] of Object.entries(textFiles)) {
    const locale = file.split(".")[1] ?? "";
    loaded[locale] = { ...loaded[locale], ...(await load()) };
  }
  tables = loaded;
  effects["Long texts"](isOn("Long texts"));
}

function twiceAsLong(all: TranslationTables): TranslationTables {
  const longer = (texts: Texts) => Object.entries(texts).map(([key, text]) => [key, `${text} ${text}`]);
  return Object.fromEntries(
    Object.entries(all).map(([locale, texts]) => [locale, Object.fromEntries(longer(texts))]),
  );
}

import { hasTranslation, translateOrFallback } from "#/design/base/texts/translation_helpers";
import { translate } from "#/toolkit/translations";

const START = "check_in_pax_info";

const keyOf = (...parts: readonly (string | undefined)[]): string =>
  [START, ...parts].filter(Boolean).join("_");

/** The words of the forms. The airline names fields as it likes, so each text has something to fall back on. */
export interface RegulatoryFormTexts {
  readonly sectionTitle: (section: string) => string;
  /** The description of a section. Empty for most of them. */
  readonly sectionDescription: (section: string, name: string) => string;
  /** The label of an item of a list: "passport" of "DOCUMENT_TYPE_LIST". */
  readonly valueLabel: (list: string | undefined, code: string) => string;
  /** `sub` is a part of the field, such as "firstName". */
  readonly fieldLabel: (parent: string, field: string, sub?: string) => string;
  /** The label of a field that belongs to an alternative, such as a passport's number. */
  readonly choiceFieldLabel: (
    parent: string,
    field: string,
    type: string,
    sub: string,
    extra?: string,
  ) => string;
}

/** `onMissing` hears of each key for which something else had to do. */
export function regulatoryFormTexts(onMissing?: (key: string) => void): RegulatoryFormTexts {
  /** The text of the first key that has one. */
  const first = (fallback: string, ...keys: readonly [string, ...string[]]): string =>
    translateOrFallback(keys.find(hasTranslation) ?? (keys.at(-1) as string), fallback, onMissing);
  return {
    sectionTitle: (section) => first(section, keyOf(section, "title")),
    sectionDescription: (section, name) => {
      const key = keyOf(section, "desc");
      if (hasTranslation(key)) return translate(key, { name });
      onMissing?.(key);
      return "";
    },
    valueLabel: (list, code) => first(code, keyOf(list, code)),
    fieldLabel: (parent, field, sub) => first(field, keyOf(parent, field, sub), keyOf(field)),
    choiceFieldLabel: (parent, field, type, sub, extra) =>
      first(sub, keyOf(parent, field, type, sub, extra), keyOf(parent, field, sub, extra), keyOf(sub)),
  };
}

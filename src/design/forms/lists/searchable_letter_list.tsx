import { observer } from "mobx-react-lite";
import { useMemo } from "react";
import { TagChip } from "#/design/base/panels/tag_chip";
import type { TextLook } from "#/design/base/tokens/text_look";
import { FormTextField, type TextFieldLook } from "#/design/forms/fields/form_text_field";
import { useTitleId } from "#/toolkit/entry_context";
import { findEntries, type LetterListRules, orderEntries } from "./letter_groups";
import { LetterRows } from "./letter_rows";
import { type CurrentMark, PickerRow } from "./picker_row";
import { SearchMatches } from "./search_matches";
import styles from "./searchable_letter_list.module.css";
import { useSteadySearch } from "./use_steady_search";

export interface LetterListProps<Item> extends LetterListRules<Item> {
  /** The items to choose from. Without any, there is nothing to be seen. */
  items?: readonly Item[];
  /** The title, which names the sheet. */
  title?: string;
  searchLabel: string;
  /** Whether codes are shown. With `matchesCodes`, they are searched all the same. */
  showsCodes?: boolean;
  isCurrent?: (item: Item) => boolean;
  mark?: CurrentMark;
  rowTextStyle?: TextLook;
  searchLook?: TextFieldLook;
  /** The characters that a search may have, as a regular expression. */
  searchPattern?: string;
  onSelected: (item: Item) => void;
}

function LetterList<Item>(list: LetterListProps<Item>) {
  const { items = [], title, searchLabel, showsCodes = true, isCurrent, mark } = list;
  const { rowTextStyle = { type: "b2", color: "primary2.base" } } = list;
  const { typed, query, search, hold } = useSteadySearch();
  const name = useTitleId();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the rules come with the items
  const entries = useMemo(() => orderEntries(items, list), [items]);
  const found = findEntries(entries, query, list);
  if (items.length === 0) return null;
  return (
    <div className={styles.list} onPointerDown={hold}>
      <div className={styles.top}>
        {title && <h2 id={name}>{title}</h2>}
        <FormTextField
          {...list.searchLook}
          value={typed}
          onChanged={search}
          hint={searchLabel}
          inputPattern={list.searchPattern}
          searchMode
          debounceChanges
        />
      </div>
      <SearchMatches query={query} count={found.length} />
      <LetterRows
        // A new search begins at the top of the list.
        key={query}
        entries={found}
        current={found.findIndex(({ item }) => isCurrent?.(item))}
        drawRow={({ item, label, code }) => (
          <PickerRow
            label={label}
            textStyle={rowTextStyle}
            isCurrent={isCurrent?.(item)}
            mark={mark}
            trailing={showsCodes && code && <TagChip text={code} width={50} padding="2px 4px" />}
            onPick={() => list.onSelected(item)}
          />
        )}
      />
    </div>
  );
}

/** The content of a sheet with a long list: countries, airlines, programmes. `showLetterListSheet` opens one. */
export const SearchableLetterList = observer(LetterList) as typeof LetterList;

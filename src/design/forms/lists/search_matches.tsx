import { observer } from "mobx-react-lite";
import { ownText } from "#/toolkit/own_text";
import styles from "./search_matches.module.css";

/** How many finds a search has, for screen readers. Where there are none, everybody reads so. */
export const SearchMatches = observer(function SearchMatches(search: { query: string; count: number }) {
  return (
    <p role="status" className={styles.matches} data-none={search.count === 0}>
      {search.query && ownText`Matches: ${search.count}`}
    </p>
  );
});

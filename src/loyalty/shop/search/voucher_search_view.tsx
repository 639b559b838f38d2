import { observer } from "mobx-react-lite";
import { useState } from "react";
import { TapArea } from "#/design/base/buttons/tap_area";
import { usePress } from "#/design/base/buttons/use_press";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { FormTextField } from "#/design/forms/fields/form_text_field";
import { useCtrl } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { translate } from "#/toolkit/translations";
import { recentSearches } from "./recent_searches";
import { VoucherSearchCtrl } from "./voucher_search_ctrl";
import styles from "./voucher_search_view.module.css";

/** Where people type what they look for, or take what they looked for before. */
export const VoucherSearchView = observer(function VoucherSearchView() {
  const search = useCtrl(VoucherSearchCtrl);
  const [text, setText] = useState("");
  const { texts, inputPattern } = search.traits;
  return (
    <AppPage title={translate(texts.title)}>
      <div className={styles.page}>
        <FormTextField
          searchMode
          autofocus
          value={text}
          inputPattern={inputPattern}
          hint={translate(texts.hint)}
          suffixIcon={<AppSvgIcon name="circle_xmark" color="neutral2.udark" label={ownText`Clear`} />}
          onChanged={setText}
          onSubmitted={(typed) => search.submitKeyword(typed)}
        />
        <RecentSearches />
      </div>
    </AppPage>
  );
});

const RecentSearches = observer(function RecentSearches() {
  const search = useCtrl(VoucherSearchCtrl);
  const keywords = recentSearches();
  if (!keywords.length) return null;
  return (
    <section>
      <div className={styles.heading}>
        <h2>{translate(search.traits.texts.recent)}</h2>
        <TapArea onTap={() => search.clearRecentSearches()}>{translate("clear")}</TapArea>
      </div>
      <ul className={styles.list}>
        {keywords.map((keyword) => (
          <li key={keyword}>
            <RecentSearch keyword={keyword} />
          </li>
        ))}
      </ul>
    </section>
  );
});

const RecentSearch = observer(function RecentSearch({ keyword }: { keyword: string }) {
  const search = useCtrl(VoucherSearchCtrl);
  const { press } = usePress(() => search.chooseRecent(keyword));
  return (
    <button type="button" className={styles.keyword} onClick={press}>
      {keyword}
    </button>
  );
});

import { observer } from "mobx-react-lite";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useEntry, useTitleId } from "#/toolkit/entry_context";
import { ownText } from "#/toolkit/own_text";
import { isPage } from "#/toolkit/stack";
import styles from "./title_row.module.css";

interface Props {
  /** The name of the page or sheet. */
  title: string;
  /** What a screen reader says for the cross. */
  closeLabel?: string;
}

/** A title with a cross, on top of a sheet or of a page without a toolbar. */
export const TitleRow = observer(function TitleRow({ title, closeLabel = ownText`close ${title}` }: Props) {
  const entry = useEntry();
  const Heading = isPage(entry) ? "h1" : "h2";
  return (
    <div className={styles.row}>
      <Heading id={useTitleId()}>{title}</Heading>
      <TapArea label={closeLabel} onTap={() => entry.letGo(entry.close)}>
        <AppSvgIcon name="icon_close" color="primary2.base" />
      </TapArea>
    </div>
  );
});

import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { TapArea } from "#/design/base/buttons/tap_area";
import { HtmlText } from "#/design/base/texts/html_text";
import { translate } from "#/toolkit/translations";
import styles from "./placeholder_content_view.module.css";

export type PlaceholderPosition = "top" | "bottom";

interface Props {
  /** The place on the page. At the top, the terms of the prices stand below the picture. */
  position: PlaceholderPosition;
  image: ReactNode;
  /** The picture's name for screen readers. */
  label: string;
  onTap: () => unknown;
}

/** A picture that the airline places on a booking page, and that leads somewhere. */
export const PlaceholderContentView = observer(function PlaceholderContentView(view: Props) {
  return (
    <div className={styles.view}>
      <div className={styles.picture}>
        <TapArea label={view.label} onTap={view.onTap}>
          {view.image}
        </TapArea>
      </div>
      {view.position === "top" && (
        <div className={styles.terms}>
          <HtmlText html={translate("bookingPricesTermsConditions")} onLinkTap={ignoreLink} />
        </div>
      )}
    </div>
  );
});

const ignoreLink = () => {};

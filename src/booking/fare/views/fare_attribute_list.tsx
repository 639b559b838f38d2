import { observer } from "mobx-react-lite";
import { type CSSProperties, useDeferredValue } from "react";
import type { FareCharacteristic } from "#/booking/model/fare_attributes";
import { resolveImageSource } from "#/core/assets/resource_kit";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { HtmlText } from "#/design/base/texts/html_text";
import { translate } from "#/toolkit/translations";
import { characteristicText } from "./characteristic_text";
import styles from "./fare_attribute_list.module.css";
import { splitFareAttributes } from "./split_fare_attributes";

interface Props {
  attributes: readonly FareCharacteristic[] | undefined;
  onLinkTap: (address: string) => unknown;
  /** Whether what the fare lacks stands in a box with a title, down to the end of the list. */
  boxed?: boolean;
  /** The room around the list. */
  padding?: CSSProperties["padding"];
}

/** What a fare includes, and then what it doesn't. */
export const FareAttributeList = observer(function FareAttributeList(list: Props) {
  const { attributes, boxed = false, padding, onLinkTap } = list;
  const missing = splitFareAttributes(attributes, false);
  return (
    <div className={styles.list} style={{ padding }}>
      <FareAttributeRows attributes={splitFareAttributes(attributes)} onLinkTap={onLinkTap} />
      {missing.length > 0 && (
        <div className={styles.missing} data-boxed={boxed}>
          {boxed && <span className={styles.title}>{translate("booking_facility_restrict_title")}</span>}
          <FareAttributeRows attributes={missing} onLinkTap={onLinkTap} isMissing />
        </div>
      )}
    </div>
  );
});

interface RowsProps {
  attributes: readonly FareCharacteristic[];
  onLinkTap: (address: string) => unknown;
  isMissing?: boolean;
}

const FareAttributeRows = observer(function FareAttributeRows({
  attributes,
  onLinkTap,
  isMissing,
}: RowsProps) {
  // The rows have icons. The tap that opens a list is answered without them, and they come right after.
  const drawn = useDeferredValue(attributes.length, 0);
  if (!attributes.length) return null;
  return (
    <ul className={styles.rows}>
      {attributes.slice(0, drawn).map((attribute, position) => {
        const { id, icon } = attribute;
        const text = characteristicText(attribute);
        return (
          <li key={id ?? position} className={styles.row}>
            <AppImage
              source={icon ? resolveImageSource(icon) : ""}
              tint={isMissing ? "neutral2.exdark" : "primary1.base"}
              width={16}
              height={16}
              fallbackView={<AppSvgIcon name={isMissing ? "icon_close" : "ci_ic_check"} size={16} />}
            />
            {/* Cleaning markup takes time, and most texts have none. */}
            {/[<&]/.test(text) ? (
              <HtmlText html={text} className={styles.text} onLinkTap={onLinkTap} />
            ) : (
              <span className={styles.text}>{text}</span>
            )}
          </li>
        );
      })}
    </ul>
  );
});

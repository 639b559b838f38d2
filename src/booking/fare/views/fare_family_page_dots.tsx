import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import styles from "./fare_family_page_dots.module.css";

/** The dots that tell which of the fares is in sight. For a screen reader, the fares themselves tell. */
export const FareFamilyPageDots = observer(function FareFamilyPageDots(dots: {
  count: number;
  current: number;
}) {
  return (
    <div className={styles.dots} aria-hidden>
      {Array.from({ length: dots.count }, (_, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
        <span key={place} className={styles.dot} data-current={place === dots.current}>
          {place === dots.current && <AppSvgIcon name="ic_plane" size={18} color="primary1.base" />}
        </span>
      ))}
    </div>
  );
});

import { observer } from "mobx-react-lite";
import type { CSSProperties, ReactNode } from "react";
import { logDebug } from "#/core/report/app_log";
import { cssColor, type Size } from "./css_values";
import styles from "./network_picture_view.module.css";
import { Picture } from "./picture";
import { type PictureHeaders, usePictureAddress } from "./picture_address";

interface Props {
  /** The address of the picture. Only web addresses are loaded; anything else leaves the backdrop. */
  url: string;
  /** The colours of the backdrop, or their tokens, from the left edge to the right. White without any. */
  backdropColours: readonly string[];
  /** What stands in the middle of the backdrop, 80 px wide, as a rule the airline's mark. */
  centreView?: ReactNode;
  width?: Size;
  height?: Size;
  fit?: CSSProperties["objectFit"];
  fade: boolean;
  /** Headers for the request. Only the airline's own hosts get them. */
  headers?: PictureHeaders;
  label?: string;
}

/** A picture over a backdrop that shows while it is missing. It fills the box it lies in. */
export const NetworkPictureView = observer(function NetworkPictureView(view: Props) {
  const { url, backdropColours, centreView, width = "100%", height = "100%", fit = "cover", label } = view;
  const address = usePictureAddress(url, view.headers);
  return (
    <div className={styles.view} style={{ backgroundImage: gradient(backdropColours) }}>
      {centreView && <div className={styles.centre}>{centreView}</div>}
      {url.startsWith("http") && (
        <Picture
          address={address}
          label={label}
          width={width}
          height={height}
          fit={fit}
          fade={view.fade ? 200 : 0}
          onError={(error) => logDebug("ImageView", error)}
        />
      )}
    </div>
  );
});

function gradient(colours: readonly string[]): string {
  const [first = "white", ...others] = colours.map(cssColor);
  return `linear-gradient(to right, ${[first, ...(others.length ? others : [first])].join(", ")})`;
}

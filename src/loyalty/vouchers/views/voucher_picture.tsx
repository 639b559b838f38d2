import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import styles from "./voucher_picture.module.css";

/**
 * Fills the box it lies in, over a placeholder that shows while it is missing. A background and no `<img>`: a slow phone paints
 * hundreds of them while people scroll.
 */
export const VoucherPicture = observer(function VoucherPicture({ url }: { url: string }) {
  const picture = url.startsWith("http") ? cssAddress(url) : "none";
  const placeholder = cssAddress(resolveResourcePath("placeholder_img.webp"));
  return <div className={styles.picture} style={{ backgroundImage: `${picture}, ${placeholder}` }} />;
});

const cssAddress = (address: string) => `url(${JSON.stringify(address)})`;

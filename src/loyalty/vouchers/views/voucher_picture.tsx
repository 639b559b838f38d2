import { observable } from "mobx";
import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { onPictureRetry } from "#/design/base/pictures/lost_pictures";
import styles from "./voucher_picture.module.css";

/**
 * The picture of a voucher. It fills the box it lies in, over a placeholder that shows while it is missing. It is a background
 * and no `<img>`: a slow phone paints hundreds of them while people scroll.
 */
export const VoucherPicture = observer(function VoucherPicture({ url }: { url: string }) {
  const picture = url.startsWith("http") ? cssAddress(url) : "none";
  const placeholder = cssAddress(resolveResourcePath("placeholder_img.webp"));
  return (
    <div
      key={tries.get()}
      className={styles.picture}
      style={{ backgroundImage: `${picture}, ${placeholder}` }}
    />
  );
});

const cssAddress = (address: string) => `url(${JSON.stringify(address)})`;

/** Nobody hears whether a background has come. A new element asks again for one that hasn't. */
const tries = observable.box(0);

function tryAgain(): void {
  tries.set(tries.get() + 1);
  onPictureRetry(tryAgain);
}

onPictureRetry(tryAgain);

import { observer } from "mobx-react-lite";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import styles from "./login_banner.module.css";

interface Props {
  title: string;
  onTap: () => void;
}

/** The banner that reminds guests of their account. */
export const LoginBanner = observer(function LoginBanner({ title, onTap }: Props) {
  return (
    <button type="button" className={styles.banner} onClick={onTap}>
      <span>{title}</span>
      <span className={styles.pictures}>
        <AppSvgIcon
          name="ic_flower_background"
          size={110}
          color="secondary3.base"
          className={styles.ground}
        />
        <AppImage source={resolveResourcePath("pax-info-login-cta-logo.webp")} width={89} height={70} />
      </span>
    </button>
  );
});

import { observer } from "mobx-react-lite";
import { writeLocalBool } from "../../core/store/local_settings";
import { AppButton } from "../../design/base/buttons/app_button";
import { titleId, useEntry } from "../../toolkit/entry_context";
import { navigator } from "../../toolkit/navigator";
import { GalleryButton } from "./gallery_button";
import styles from "./plain_page.module.css";

/** Stands for the choice of language and country. */
export default observer(function FirstLaunchPage() {
  const begin = async () => {
    await writeLocalBool("first_launch", false);
    await navigator.replaceAll("/home");
  };
  return (
    <div className={styles.page}>
      <h1 id={titleId(useEntry())}>Talvora</h1>
      <AppButton label="Start" onPress={begin} />
      <GalleryButton />
    </div>
  );
});

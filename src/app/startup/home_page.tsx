import { observer } from "mobx-react-lite";
import { titleId, useCtrl, useEntry } from "../../toolkit/entry_context";
import type { Provide } from "../../toolkit/routes";
import { GalleryButton } from "./gallery_button";
import { HomeCtrl } from "./home_ctrl";
import styles from "./plain_page.module.css";

export const provide: Provide<"/home"> = (scope) => scope.provide(HomeCtrl, () => new HomeCtrl());

/** Stands for the home page. */
export default observer(function HomePage() {
  useCtrl(HomeCtrl);
  return (
    <div className={styles.page}>
      <h1 id={titleId(useEntry())}>Talvora</h1>
      <GalleryButton />
    </div>
  );
});

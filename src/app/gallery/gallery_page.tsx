import { observer } from "mobx-react-lite";
import type { ComponentType } from "react";
import { appNavigator } from "#/toolkit/navigator";
import styles from "./gallery.module.css";
import { GalleryFrame } from "./gallery_frame";
import { loadGalleryTexts } from "./gallery_switches";

const files = import.meta.glob<ComponentType>("/src/**/*_gallery.tsx", { import: "default" });

/** "/src/app/gallery/stack_gallery.tsx" is about "stack". */
const titleOf = (file: string) => file.replace(/.*\/|_gallery\.tsx$/g, "").replaceAll("_", " ");

const entries = Object.entries(files).sort(([one], [other]) => titleOf(one).localeCompare(titleOf(other)));

/** What can be looked at and tried without the page that will use it. */
export default observer(function GalleryPage() {
  const open = async (file: string, load: () => Promise<ComponentType>) => {
    const [Entry] = await Promise.all([load(), loadGalleryTexts()]);
    await appNavigator.open("/gallery_entry", { title: titleOf(file), draw: () => <Entry /> });
  };
  return (
    <GalleryFrame title="Gallery">
      <ul className={styles.list}>
        {entries.map(([file, load]) => (
          <li key={file}>
            <button type="button" onClick={() => open(file, load)}>
              {titleOf(file)}
            </button>
          </li>
        ))}
      </ul>
    </GalleryFrame>
  );
});

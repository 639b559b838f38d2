import { observer } from "mobx-react-lite";
import type { ComponentType } from "react";
import { titleId, useEntry } from "../../toolkit/entry_context";
import { navigator } from "../../toolkit/navigator";
import styles from "./gallery.module.css";

const files = import.meta.glob<ComponentType>("/src/**/*_gallery.tsx", { import: "default" });

/** "/src/app/gallery/stack_gallery.tsx" is about "stack". */
const titleOf = (file: string) => file.replace(/.*\/|_gallery\.tsx$/g, "").replaceAll("_", " ");

/** What can be looked at and tried without the page that will use it. */
export default observer(function GalleryPage() {
  const open = async (file: string, load: () => Promise<ComponentType>) => {
    await navigator.open("/gallery_entry", { title: titleOf(file), View: await load() });
  };
  return (
    <div className={styles.page}>
      <h1 id={titleId(useEntry())}>Gallery</h1>
      {Object.entries(files).map(([file, load]) => (
        <button key={file} type="button" onClick={() => open(file, load)}>
          {titleOf(file)}
        </button>
      ))}
    </div>
  );
});

import { observer } from "mobx-react-lite";
import { type ComponentType, useEffect } from "react";
import { appNavigator } from "#/toolkit/navigator";
import styles from "./gallery.module.css";
import { GalleryFrame } from "./gallery_frame";
import { loadGalleryTexts } from "./gallery_switches";

const files = import.meta.glob<ComponentType>("/src/**/*_gallery.tsx", { import: "default" });

/** The title of an entry: "/src/app/gallery/stack_gallery.tsx" is about "stack". */
const titleOf = (file: string) => file.replace(/.*\/|_gallery\.tsx$/g, "").replaceAll("_", " ");

const entries = Object.entries(files).sort(([one], [other]) => titleOf(one).localeCompare(titleOf(other)));

/** The file of the open entry, which a changed module or a reload comes back to. */
const OPEN = "gallery_entry";

const [arrival] = performance.getEntriesByType("navigation") as PerformanceNavigationTiming[];
let comesBack = arrival?.type === "reload";

async function open(file: string): Promise<void> {
  const [Entry] = await Promise.all([files[file]?.(), loadGalleryTexts()]);
  if (!Entry) return;
  sessionStorage.setItem(OPEN, file);
  await appNavigator.open("/gallery_entry", { title: titleOf(file), draw: () => <Entry /> });
  sessionStorage.removeItem(OPEN);
}

/** What can be looked at and tried without the page that will use it. */
export default observer(function GalleryPage() {
  useEffect(() => {
    if (comesBack) void open(sessionStorage.getItem(OPEN) ?? "");
    // In development, effects run twice, and the second call would forget the place.
    comesBack = false;
  }, []);
  return (
    <GalleryFrame title="Gallery">
      <ul className={styles.list}>
        {entries.map(([file]) => (
          <li key={file}>
            <button type="button" onClick={() => open(file)}>
              {titleOf(file)}
            </button>
          </li>
        ))}
      </ul>
    </GalleryFrame>
  );
});

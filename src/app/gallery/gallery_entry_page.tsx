import { observer } from "mobx-react-lite";
import type { RouteArguments } from "#/toolkit/routes";
import { GalleryFrame } from "./gallery_frame";

export default observer(function GalleryEntryPage({ title, draw }: RouteArguments["/gallery_entry"]) {
  return <GalleryFrame title={title}>{draw()}</GalleryFrame>;
});

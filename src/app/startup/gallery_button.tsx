import { observer } from "mobx-react-lite";
import { isProduction } from "../../platform/environment";
import { navigator } from "../../toolkit/navigator";

/** Development builds lead from here to the gallery. */
export const GalleryButton = observer(function GalleryButton() {
  if (isProduction) return null;
  return (
    <button type="button" onClick={() => navigator.open("/gallery")}>
      Gallery
    </button>
  );
});

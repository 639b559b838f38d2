import { observer } from "mobx-react-lite";
import { logDebug } from "#/core/report/app_log";
import { drawPackaged } from "./drawing";
import { findIcon } from "./packaged_icons";
import { Picture, type PictureProps } from "./picture";
import { type PictureHeaders, usePictureAddress } from "./picture_address";

interface Props extends PictureProps {
  /** A web address, a picture in base64, or what `resolveResourcePath` answers. */
  source: string;
  /** Headers for the request. Only the airline's own hosts get them. */
  httpHeaders?: PictureHeaders;
  /** A colour token that covers a packaged drawing. */
  tint?: string;
}

/** Any picture, by the looks of its source. */
export const AppImage = observer(function AppImage({ source, httpHeaders, tint, ...picture }: Props) {
  const address = usePictureAddress(source, httpHeaders);
  if (!source) return picture.fallbackView;
  const { width, height, fit = "contain", label } = picture;
  const isTinted = tint && source.includes("assets/") && source.endsWith(".svg");
  const isIcon = (width || height) && fit === "contain" && findIcon(source);
  if (isTinted || isIcon) return drawPackaged({ address: source, color: tint, width, height, label });
  const isNetworkDrawing = source.startsWith("http") && source.endsWith(".svg");
  return (
    <Picture
      onError={logError}
      {...picture}
      {...(isNetworkDrawing && networkDrawingLook(picture))}
      address={!source.startsWith("http") && isBase64(source) ? `data:image/png;base64,${source}` : address}
    />
  );
});

const networkDrawingLook = ({ width = 100, height = 100 }: PictureProps) =>
  ({ width, height, fit: "contain" }) as const;

/**
 * Whether a source is a picture in base64. A short bare word counts as one, too: packaged pictures are named by their address.
 */
const isBase64 = (text: string) => text.length % 4 === 0 && /^[A-Za-z0-9+/]+={0,2}$/.test(text);

const logError = (error: Error) => logDebug("AppImage", error);

import { observer } from "mobx-react-lite";
import { type ReactNode, useState } from "react";
import type { Size } from "./css_values";
import { Picture } from "./picture";

interface Props {
  url: string;
  /** The address of the picture that is shown when there is none at `url`, such as a page that says so. */
  fallbackUrl?: string;
  width?: Size;
  height?: Size;
  placeholder?: ReactNode;
  label?: string;
}

export const FallbackSvgImage = observer(function FallbackSvgImage({ url, fallbackUrl, ...picture }: Props) {
  const [failed, setFailed] = useState<string>();
  const address = (failed === url && fallbackUrl) || url;
  return <Picture {...picture} address={address} fit="scale-down" onError={() => setFailed(url)} />;
});

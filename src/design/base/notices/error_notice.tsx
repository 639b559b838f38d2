import { observer } from "mobx-react-lite";
import { useEffect, useRef } from "react";
import { NoticeBox } from "./notice_box";

/** Why what people have just tried didn't work. It comes into sight, wherever they are on the page. */
export const ErrorNotice = observer(function ErrorNotice(notice: {
  /** A new object for each failure. */
  error: { readonly text: string } | undefined;
}) {
  const { error } = notice;
  const box = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (error) box.current?.scrollIntoView({ block: "center" });
  }, [error]);
  if (!error) return null;
  return (
    <div ref={box}>
      <NoticeBox type="error" message={error.text} />
    </div>
  );
});

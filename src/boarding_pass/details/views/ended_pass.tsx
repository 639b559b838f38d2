import { observer } from "mobx-react-lite";
import type { PassEnd } from "#/boarding_pass/stored/passes_by_check_in";
import { NoticeFrame } from "#/design/base/notices/notice_frame";
import { textLook } from "#/design/base/tokens/text_look";
import { addBuiltInTexts, translate } from "#/toolkit/translations";
import styles from "./ended_pass.module.css";
import texts from "./ended_pass_built_in_texts";

addBuiltInTexts(texts);

interface Props {
  name: string;
  end: PassEnd;
  /** Then it is read out as soon as it appears. */
  isInSight: boolean;
}

/** In the place of a pass that doesn't hold any more: neither its code nor its gate leads people anywhere. */
export const EndedPass = observer(function EndedPass({ name, end, isInSight }: Props) {
  return (
    <div className={styles.card}>
      <h2 style={textLook({ type: "h5", color: "primary2.base" })}>{name}</h2>
      <div role={isInSight ? "alert" : undefined}>
        <NoticeFrame type="error">
          <strong>{translate("boarding_pass_ended_title")}</strong>
          <p>{translate(`boarding_pass_ended_${end}`)}</p>
        </NoticeFrame>
      </div>
    </div>
  );
});

import { observer } from "mobx-react-lite";
import { type ComponentProps, type ReactNode, useEffect } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ownText } from "#/toolkit/own_text";
import { showDialog } from "#/toolkit/panels";
import { translate } from "#/toolkit/translations";
import { AppDialog } from "./app_dialog";
import styles from "./ask.module.css";

/** A question or a message to people. All texts are as people read them. */
interface Question {
  /** The icon above the texts: `{ name: "circle_check", size: 48, label: "Success Dialog" }`. */
  readonly icon?: ComponentProps<typeof AppSvgIcon>;
  /** A picture in place of an icon. */
  readonly picture?: ReactNode;
  readonly title?: string;
  readonly message?: ReactNode;
  /** The label of the main button. Whoever is only told something has a way on without it, too: "OK". */
  readonly yes?: string;
  /** The label of the button that says no. */
  readonly no?: string;
  /** Whether there is a cross beside the title that says no, too. */
  readonly hasCross?: boolean;
  /** Whether only its buttons close the question: not back, nor a tap beside it. */
  readonly mustBeAnswered?: boolean;
  /** Whether a page that opens above the question closes it, so that it can be asked again there. */
  readonly yieldsToPages?: boolean;
  /** The work whose end closes the question. Without a button, nothing else closes it. */
  readonly until?: Promise<unknown>;
}

/**
 * Tells people something or asks them, and answers with their choice; with nothing when they have only closed it.
 *
 *     const isSure = await ask({ title, message, yes: translate("alert_positive"), no: translate("alert_negative") });
 */
export const ask = ({
  mustBeAnswered,
  yieldsToPages = false,
  until,
  ...question
}: Question): Promise<boolean | undefined> =>
  showDialog<boolean>((close) => <QuestionDialog {...question} until={until} onAnswer={close} />, {
    dismissible: !mustBeAnswered && (!until || question.yes !== undefined),
    yieldsToPages,
  });

const QuestionDialog = observer(function QuestionDialog(
  question: Question & { onAnswer: (isYes?: boolean) => void },
) {
  const { icon, picture, title, message, no, hasCross, until, onAnswer } = question;
  const { yes = no || until ? undefined : translate("alert_ok") } = question;
  useEffect(() => {
    const close = () => onAnswer();
    until?.then(close, close);
  }, [until, onAnswer]);
  return (
    <AppDialog
      icon={icon ? <AppSvgIcon {...icon} /> : picture}
      title={
        hasCross ? (
          <span className={styles.title}>
            {title}
            <TapArea label={ownText`close ${title ?? ""}`} onTap={() => onAnswer(false)}>
              <AppSvgIcon name="icon_close" color="primary2.base" />
            </TapArea>
          </span>
        ) : (
          title
        )
      }
      message={message}
      secondaryButton={no && <AppSecondaryButton label={no} padding="15px" onPress={() => onAnswer(false)} />}
      primaryButton={yes && <AppButton label={yes} padding="15px" onPress={() => onAnswer(true)} />}
    />
  );
});

import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { translate } from "#/toolkit/translations";
import { ask } from "./ask";

const short = () => translate("alert_error_title");
const long = () => translate("alert_prompt_session_expire");
const buttons = () => ({ yes: translate("alert_positive"), no: translate("alert_negative") });

const questions: Readonly<Record<string, () => Parameters<typeof ask>[0]>> = {
  Question: () => ({ title: translate("alert_confirmation"), message: long(), ...buttons() }),
  "Question with a cross": () => ({ title: short(), message: long(), ...buttons(), hasCross: true }),
  "Question that must be answered": () => ({ title: short(), ...buttons(), mustBeAnswered: true }),
  "Message alone": () => ({ message: long(), no: translate("alert_close_label") }),
  Warning: () => ({
    icon: { name: "circle-exclamation", size: 40, color: "semantic4.base", label: "warning" },
    title: short(),
    message: long(),
    yes: translate("alert_ok"),
  }),
  Success: () => ({
    icon: { name: "circle_check_green", size: 48, label: "success" },
    title: translate("alert_positive"),
    message: long(),
  }),
  "Until two seconds are over": () => ({
    icon: { name: "circle_check_green", size: 48, label: "success" },
    message: translate("loading_label"),
    until: new Promise((done) => setTimeout(done, 2000)),
  }),
};

/** Messages and questions, and what people have answered. */
export default observer(function AskGallery() {
  const [answer, setAnswer] = useState("");
  return (
    <>
      <output aria-label="Answer">{answer}</output>
      {Object.entries(questions).map(([label, question]) => (
        <AppSecondaryButton
          key={label}
          label={label}
          onPress={async () => setAnswer(String(await ask(question())))}
        />
      ))}
    </>
  );
});

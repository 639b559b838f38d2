import { observer } from "mobx-react-lite";
import { LinkedText } from "#/design/base/texts/linked_text";
import { shareConsentForm } from "#/loyalty/nominees/rules/attachments";
import { translate } from "#/toolkit/translations";

/** Brings the form that a nominee has to sign. It takes the keys of its sentence and of the link in it. */
export const ConsentFormLink = observer(function ConsentFormLink(link: { text: string; here: string }) {
  const here = {
    key: "here",
    text: translate(link.here),
    style: { type: "b2", color: "primary1.base" },
    onTap: shareConsentForm,
  };
  return (
    <LinkedText text={translate(link.text)} spans={[here]} style={{ type: "b2bk", color: "primary2.base" }} />
  );
});

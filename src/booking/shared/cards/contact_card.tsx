import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { EmailText } from "#/design/base/texts/email_text";
import styles from "./contact_card.module.css";

interface Props {
  title: string;
  name?: string | undefined;
  phone?: string | undefined;
  emails?: readonly string[];
}

/** The card that says how somebody of a booking can be reached. It shows what there is. */
export const ContactCard = observer(function ContactCard({ title, name, phone, emails = [] }: Props) {
  const lines = [
    { icon: "profile_pic", text: name },
    { icon: "phone", text: phone },
    ...emails.map((text) => ({ icon: "email", text })),
  ].filter(({ text }) => text);
  return (
    <section className={styles.card}>
      <h3>{title}</h3>
      {lines.map(({ icon, text }) => (
        <p key={`${icon} ${text}`}>
          <AppSvgIcon name={icon} size={20} color="primary1.base" />
          <span>{icon === "email" && text ? <EmailText address={text} /> : text}</span>
        </p>
      ))}
    </section>
  );
});

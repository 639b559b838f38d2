import { observer } from "mobx-react-lite";
import { AppSecondaryButton } from "../../../design/base/buttons/app_secondary_button";
import { useCtrl } from "../../../toolkit/entry_context";
import { LoginCtrl } from "./login_ctrl";
import styles from "./login_page.module.css";

export const MemberChoice = observer(function MemberChoice() {
  const login = useCtrl(LoginCtrl);
  if (!login.members) {
    return login.failure && <AppSecondaryButton label="Try again" onPress={() => login.loadMembers()} />;
  }
  return (
    <ul className={styles.members} aria-busy={login.chosen !== ""}>
      {login.members.map(({ id, name, note }) => (
        <li key={id}>
          <button type="button" onClick={() => login.signIn(id)}>
            <strong>{name}</strong>
            <span>{login.chosen === id ? "Signing in …" : note}</span>
          </button>
        </li>
      ))}
    </ul>
  );
});

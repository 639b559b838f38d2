import { observer } from "mobx-react-lite";
import type { ManageCheckInKind, ManageCheckInMenuItem } from "#/checkin/confirmation/rules/manage_menu";
import { usePress } from "#/design/base/buttons/use_press";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { translate } from "#/toolkit/translations";
import styles from "./manage_check_in_menu.module.css";

interface Props {
  items: readonly ManageCheckInMenuItem[];
  onOpen: (kind: ManageCheckInKind) => unknown;
}

/** What people can still change. */
export const ManageCheckInMenu = observer(function ManageCheckInMenu({ items, onOpen }: Props) {
  return (
    <ul className={styles.menu}>
      {items.map((item) => (
        <Row key={item.kind} item={item} onOpen={onOpen} />
      ))}
    </ul>
  );
});

const Row = observer(function Row({ item, onOpen }: Pick<Props, "onOpen"> & { item: ManageCheckInMenuItem }) {
  const { press } = usePress(() => onOpen(item.kind));
  return (
    <li>
      <button type="button" onClick={press}>
        <span className={styles.what}>
          <AppSvgIcon name={item.icon} size={24} color="primary2.base" />
          <span className={styles.texts}>
            <strong>{translate(item.title)}</strong>
            {translate(item.description)}
          </span>
        </span>
        <AppSvgIcon name="chevron_right" size={20} color="primary1.base" />
      </button>
    </li>
  );
});

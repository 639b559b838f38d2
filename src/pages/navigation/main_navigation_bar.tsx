import { observer } from "mobx-react-lite";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import { BottomNavBar } from "./bottom_nav_bar";
import styles from "./main_navigation_bar.module.css";
import { MainNavigationCtrl } from "./main_navigation_ctrl";
import { BOOK_FLIGHT_TAB, PROFILE_TAB, tabs } from "./tab_page";

export const MainNavigationBar = observer(function MainNavigationBar() {
  const navigation = useCtrl(MainNavigationCtrl);
  const { currentIndex } = navigation.tabs;
  return (
    <div className={styles.bar}>
      <BottomNavBar
        selectedIndex={currentIndex}
        onTap={(_, index) => void navigation.onTabTap(index)}
        items={tabs.map(({ label, icon }, index) => ({
          label: translate(label),
          icon: icon && <AppSvgIcon name={`${icon}_default`} color="primary2.base" />,
          activeIcon: icon && <AppSvgIcon name={`${icon}_active`} color="primary1.base" />,
          anchor: index === PROFILE_TAB ? "my_pelora" : undefined,
        }))}
      />
      {/* The bar has the tab itself: this is its larger picture for fingers. */}
      <button
        type="button"
        className={styles.bookFlight}
        tabIndex={-1}
        aria-hidden
        data-anchor="flight_booking"
        data-selected={currentIndex === BOOK_FLIGHT_TAB}
        onClick={() => navigation.onBookFlightTap()}
      >
        <AppSvgIcon name="nav_logo" size={24} color="neutral1.base" />
      </button>
    </div>
  );
});

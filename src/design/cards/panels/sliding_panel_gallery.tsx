import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { measureOffscreen } from "./measure_offscreen";
import { SlidingBottomPanel } from "./sliding_bottom_panel";
import { SlidingPanelController } from "./sliding_panel_controller";
import styles from "./sliding_panel_gallery.module.css";

/** A page with its price at the bottom, as high as its bar. */
export default observer(function SlidingPanelGallery() {
  const [controller] = useState(() => new SlidingPanelController());
  const [height, setHeight] = useState(0);
  const [taps, setTaps] = useState(0);
  const [details, setDetails] = useState(false);
  const bar = (
    <div className={styles.bar}>
      <span>
        Total for 2 travellers <b className={styles.price}>£ 1,248.60</b>
        {details && <span className={styles.note}>Taxes and charges included</span>}
      </span>
      <AppButton label="Continue" onPress={() => setTaps(taps + 1)} />
    </div>
  );
  const body = (
    <div className={styles.body}>
      <output>
        Taps: {taps}. {controller.collapsed ? "Closed" : "Open"}
      </output>
      <AppSecondaryButton label="Open" onPress={() => controller.open()} />
      <AppSecondaryButton label="Hide" onPress={() => controller.hide()} />
      <AppSecondaryButton
        label="Show closed"
        onPress={() => {
          void controller.show();
          return controller.close();
        }}
      />
      <AppSecondaryButton label="A higher bar" onPress={() => setDetails(!details)} />
      {["London", "Nice", "Malmö", "Lisbon", "Athens", "Bergen"].map((city) => (
        <p key={city} className={styles.flight}>
          {city}
        </p>
      ))}
    </div>
  );
  return (
    <div className={styles.frame}>
      {measureOffscreen(bar, (size) => setHeight(size.height), { minWidth: "100vw" })}
      <SlidingBottomPanel
        controller={controller}
        body={body}
        collapsedView={bar}
        expandedView={<Prices />}
        minHeight={height}
        colour="neutral1.base"
        draggable
      />
    </div>
  );
});

const Prices = observer(function Prices() {
  return (
    <div className={styles.prices}>
      <h2>What it is made of</h2>
      {Array.from({ length: 24 }, (_, place) => `Part ${place + 1}`).map((part) => (
        <p key={part} className={styles.price}>
          {part} <span>£ 52.03</span>
        </p>
      ))}
    </div>
  );
});

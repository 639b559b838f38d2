import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { CountdownBar } from "./countdown_bar";
import { FlipCard } from "./flip_card";
import styles from "./turning_gallery.module.css";

/** A card with two sides, and time that runs out. */
export default observer(function TurningGallery() {
  const [showFront, setFront] = useState(true);
  const [turns, setTurns] = useState(0);
  const [notices, setNotices] = useState([0]);
  const turn = <AppSecondaryButton label="Turn it over" onPress={() => setFront(!showFront)} />;
  return (
    <div className={styles.list}>
      <FlipCard
        showFront={showFront}
        front={
          <div className={styles.side}>
            <h2>Boarding pass</h2>
            {turn}
          </div>
        }
        rear={
          <div className={`${styles.side} ${styles.rear}`}>
            <h2>Booking reference QX7T2B</h2>
            <p>The rear holds more, and the front is as high.</p>
            {turn}
          </div>
        }
        onFlipped={() => setTurns(turns + 1)}
      />
      <output>Turned over: {turns}</output>
      {notices.map((notice) => (
        <div key={notice} className={styles.notice}>
          <p>This notice leaves after 10 seconds.</p>
          <CountdownBar
            colour="semantic1.base"
            onFinished={() => setNotices(notices.filter((one) => one !== notice))}
          />
        </div>
      ))}
      <AppSecondaryButton label="Another notice" onPress={() => setNotices([...notices, Date.now()])} />
    </div>
  );
});

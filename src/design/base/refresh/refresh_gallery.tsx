import { observer } from "mobx-react-lite";
import { useState } from "react";
import styles from "./refresh_gallery.module.css";
import { RefreshableView } from "./refreshable_view";

const cities = ["Athens", "Bergen", "Copenhagen", "Dublin", "Edinburgh", "Florence", "Geneva", "Helsinki"];

/** A list to pull down. Every other refresh fails. */
export default observer(function RefreshGallery() {
  const [tries, setTries] = useState(0);
  const refresh = async () => {
    await new Promise((done) => setTimeout(done, 1000));
    setTries(tries + 1);
    if (tries % 2 === 0) throw new Error("The list can't be loaded");
  };
  const loaded = Math.floor(tries / 2);
  return (
    <div className={styles.frame}>
      <RefreshableView onRefresh={refresh}>
        <ul className={styles.list}>
          {[...cities.slice(loaded % 8), ...cities.slice(0, loaded % 8)].map((city) => (
            <li key={city}>{city}</li>
          ))}
        </ul>
      </RefreshableView>
    </div>
  );
});

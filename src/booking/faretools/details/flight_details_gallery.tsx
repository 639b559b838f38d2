import { observer } from "mobx-react-lite";
import { useState } from "react";
import { TitleContext } from "#/toolkit/entry_context";
import { exampleDetails } from "./details_example";
import { FlightDetailsCtrl } from "./flight_details_ctrl";
import styles from "./flight_details_gallery.module.css";
import { FlightDetailsView } from "./flight_details_view";

/** A journey with all that can happen on the way, and one of which nothing is known. */
export default observer(function FlightDetailsGallery() {
  const { data, title } = exampleDetails;
  const [details] = useState(() => new FlightDetailsCtrl(exampleDetails));
  const [nothing] = useState(() => new FlightDetailsCtrl({ data: { ...data, bounds: [] }, title }));
  return (
    <>
      {[details, nothing].map((one, place) => (
        <TitleContext key={one.bounds.length} value={`example ${place}`}>
          <div className={styles.phone}>
            <FlightDetailsView title={title} details={one} />
          </div>
        </TitleContext>
      ))}
    </>
  );
});

import { observer } from "mobx-react-lite";
import { NetworkPictureView } from "#/design/base/pictures/network_picture_view";
import styles from "./service_picture.module.css";

/** The airline's picture of a service, above the passengers. */
export const ServicePicture = observer(function ServicePicture({ address }: { address: string }) {
  return (
    <div className={styles.picture}>
      <NetworkPictureView url={address} backdropColours={["neutral2.exlight"]} fade />
    </div>
  );
});

import { observer } from "mobx-react-lite";
import { AnimationView } from "./animation_view";
import { LoadingAnimationView, LoadingFill } from "./loading_animation_view";
import styles from "./loading_gallery.module.css";
import { ShimmerBox } from "./shimmer_box";

/** Everything that says: a moment, please. */
export default observer(function LoadingGallery() {
  return (
    <div className={styles.gallery}>
      <LoadingAnimationView />
      <LoadingAnimationView size={50} />
      <div className={styles.ground}>
        <LoadingAnimationView size={40} onBackground />
      </div>
      <AnimationView name="sorvel-loading.json" height={275} />
      <div className={styles.column}>
        <span>The rest of the column</span>
        <LoadingFill />
      </div>
      <div className={styles.skeleton}>
        <ShimmerBox width={48} height={48} shape="circle" />
        <div>
          <ShimmerBox height={16} width="60%" />
          <ShimmerBox height={12} />
        </div>
      </div>
    </div>
  );
});

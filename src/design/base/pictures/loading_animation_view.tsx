import { observer } from "mobx-react-lite";
import { AnimationView } from "./animation_view";
import styles from "./loading_animation_view.module.css";

interface Props {
  size?: number;
  /** Whether the animation brings its own ground, for places that aren't white. */
  onBackground?: boolean;
}

/** The loading animation, in the middle of the space it is given. */
export const LoadingAnimationView = observer(function LoadingAnimationView(loading: Props) {
  const { size = 60, onBackground = false } = loading;
  return (
    <span className={styles.space} aria-busy>
      <AnimationView name={onBackground ? "loading_app_bg" : "loading_app"} width={size} height={size} />
    </span>
  );
});

/** The loading animation in all the space that its row or column has left. */
export const LoadingFill = observer(function LoadingFill() {
  return (
    <span className={styles.fill}>
      <LoadingAnimationView />
    </span>
  );
});

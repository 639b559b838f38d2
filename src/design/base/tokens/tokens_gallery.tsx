import { observer } from "mobx-react-lite";
import { cssColor } from "#/design/base/pictures/css_values";
import shippedColors from "./packaged/systemdesign_default.json";
import shippedTypography from "./packaged/typography_default.json";
import { textLook } from "./text_look";
import styles from "./tokens_gallery.module.css";

const { font, ...types } = shippedTypography;

/** All colours and type keys, as the set in use has them. */
export default observer(function TokensGallery() {
  return (
    <>
      <dl className={styles.colors}>
        {Object.entries(shippedColors).map(([family, shades]) => (
          <div key={family}>
            <dt>{family}</dt>
            {Object.keys(shades).map((shade) => (
              <dd key={shade}>
                <span style={{ backgroundColor: cssColor(`${family}.${shade}`) }} />
                {shade}
              </dd>
            ))}
          </div>
        ))}
      </dl>
      <div>
        {Object.keys(types).map((type) => (
          <p key={type} className={styles.type} style={textLook({ type })}>
            {type}: from Nice to Malmö
          </p>
        ))}
      </div>
    </>
  );
});

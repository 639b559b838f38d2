import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { type Timing, takeTime } from "#/toolkit/timing";

const files = import.meta.glob<Timing>("/src/**/*_timing.ts", { import: "default" });

type Figure = Timing & { readonly value: number };

async function takeAllTimes(): Promise<readonly Figure[]> {
  const figures: Figure[] = [];
  for (const load of Object.values(files)) {
    const timing = await load();
    figures.push({ ...timing, value: await takeTime(timing) });
  }
  return figures;
}

/** Times every `*_timing.ts` on this device. */
export default observer(function TimingsGallery() {
  const [figures, setFigures] = useState<readonly Figure[]>([]);
  return (
    <>
      <AppSecondaryButton label="Measure" onPress={async () => setFigures(await takeAllTimes())} />
      <table>
        <tbody>
          {figures.map(({ name, value, limit }) => (
            <tr key={name} data-value={value} data-limit={limit}>
              <th scope="row">{name}</th>
              <td>{value.toFixed(1)} ms</td>
            </tr>
          ))}
        </tbody>
      </table>
    </>
  );
});

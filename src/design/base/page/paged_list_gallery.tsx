import { observable } from "mobx";
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { LatestRun } from "#/toolkit/latest_run";
import { PagedItems } from "./paged_items";
import { PagedList } from "./paged_list";
import styles from "./paged_list_gallery.module.css";

interface Movement {
  readonly id: number;
  readonly month: string;
  readonly points: number;
}

const movements: readonly Movement[] = Array.from({ length: 1000 }, (_, id) => ({
  id,
  month: `${2026 - Math.floor(id / 144)}, ${12 - (Math.floor(id / 12) % 12)}`,
  points: (id % 7) * 250 - 400,
}));

class Movements {
  @observable accessor fails = false;
  readonly served = new PagedItems<Movement>(new LatestRun(), async (page = 1) => {
    await new Promise((done) => setTimeout(done, 600));
    if (this.fails) throw new Error("Switched to fail");
    return { items: movements.slice(page * 30 - 30, page * 30), next: page + 1 };
  });
  readonly none = new PagedItems<Movement>(new LatestRun(), async () => ({ items: [] }));
}

/** Lists that come page by page: from a service, and one without anything. */
export default observer(function PagedListGallery() {
  const [lists] = useState(() => new Movements());
  const [list, setList] = useState(lists.served);
  return (
    <div className={styles.page}>
      <div className={styles.choices}>
        <AppSecondaryButton label="Served" onPress={() => setList(lists.served)} />
        <AppSecondaryButton label="Nothing" onPress={() => setList(lists.none)} />
        <AppSecondaryButton label="Another filter" onPress={() => list.restart()} />
        <AppSecondaryButton
          label={lists.fails ? "Let it work again" : "Let it fail"}
          onPress={() => {
            lists.fails = !lists.fails;
          }}
        />
      </div>
      <output>Fetched: {list.items.length}</output>
      <PagedList
        list={list}
        label="Movements"
        keyOf={({ id }) => id}
        drawItem={drawMovement}
        placeholder={<ShimmerBox height={56} />}
        emptyView={<p>Nothing has moved yet</p>}
      />
    </div>
  );
});

const drawMovement = ({ id, month, points }: Movement, before?: Movement) => (
  <>
    {month !== before?.month && <h2>{month}</h2>}
    <div className={styles.movement}>
      Movement {id + 1}
      <b>{points}</b>
    </div>
  </>
);

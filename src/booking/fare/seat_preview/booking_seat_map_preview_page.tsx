import { observer } from "mobx-react-lite";
import { useCtrl } from "#/toolkit/entry_context";
import type { Provide } from "#/toolkit/routes";
import { BookingSeatMapPreviewCtrl } from "./booking_seat_map_preview_ctrl";
import { SeatMapPreviewView } from "./seat_map_preview_view";

export const provide: Provide<"/booking_seat_map_preview_page"> = (scope, { segments, dictionaries }) =>
  scope.provide(BookingSeatMapPreviewCtrl, () => new BookingSeatMapPreviewCtrl(segments, dictionaries));

export default observer(function BookingSeatMapPreviewPage() {
  const preview = useCtrl(BookingSeatMapPreviewCtrl);
  return (
    <SeatMapPreviewView
      flights={preview.flights}
      dictionaries={preview.dictionaries}
      selected={preview.selected}
      onSelect={(flight) => {
        preview.selected = flight;
      }}
    />
  );
});

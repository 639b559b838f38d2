import { observer } from "mobx-react-lite";
import { AppButton } from "#/design/base/buttons/app_button";
import { translate } from "#/toolkit/translations";

interface Props {
  /** Whether the search is complete. Otherwise the button looks as if something were missing, and a tap tells what. */
  isReady?: boolean;
  /** Called for a tap. Without it, nothing can be searched for the moment. */
  onPress?: (() => unknown) | undefined;
}

export const SearchFlightButton = observer(function SearchFlightButton({ isReady = true, onPress }: Props) {
  return (
    <AppButton
      label={translate("book_flight_search_flight")}
      labelStyle={{ type: "h6", color: isReady ? "neutral1.base" : "neutral2.dark" }}
      backgroundColor={isReady ? "primary1.base" : "neutral2.exlight"}
      width="100%"
      padding="15px"
      onPress={onPress}
    />
  );
});

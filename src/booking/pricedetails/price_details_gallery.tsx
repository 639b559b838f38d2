import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { describeFailure } from "#/core/http/describe_failure";
import { isAborted } from "#/core/report/app_errors";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { LoadingAnimationView } from "#/design/base/pictures/loading_animation_view";
import { useEntry } from "#/toolkit/entry_context";
import { appNavigator } from "#/toolkit/navigator";
import { provide } from "./booking_trip_summary_side_sheet_page";
import { LARGE_TRIP, startBookingWithExtras } from "./extras_example";
import { BaggagePolicyView } from "./views/baggage_policy_view";
import { FareConditionsView } from "./views/fare_conditions_view";
import { PriceDetailsView } from "./views/price_details_view";

const openPage = () => void appNavigator.open("/booking_trip_summary_side_sheet_page", {});

/** The pages with all that is said of an order with many extras. */
export default observer(function PriceDetailsGallery() {
  const { scope } = useEntry();
  const [state, setState] = useState("loading");
  useEffect(() => {
    const visit = new AbortController();
    startBookingWithExtras(undefined, visit.signal).then(
      () => {
        if (visit.signal.aborted) return;
        provide(scope, {});
        setState("ready");
      },
      (error) => !isAborted(error) && setState(describeFailure(error).line),
    );
    return () => visit.abort();
  }, [scope]);
  if (state === "loading") return <LoadingAnimationView size={60} />;
  if (state !== "ready") return <p role="alert">{state}</p>;
  return (
    <>
      <AppSecondaryButton label="On their page" onPress={openPage} />
      <AppSecondaryButton
        label="Nine people on four flights"
        onPress={() => startBookingWithExtras(LARGE_TRIP).then(openPage)}
      />
      <PriceDetailsView />
      <BaggagePolicyView />
      <FareConditionsView />
    </>
  );
});

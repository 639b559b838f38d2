import { observer } from "mobx-react-lite";
import { fillPath } from "#/core/addresses";
import { settings } from "#/core/settings";
import { AppImage } from "#/design/base/pictures/app_image";
import type { FlightDesignator } from "./flight_designator";

const MARK = `${settings.hosts.site}/content/dam/zq/dsp/general/operatedairlines/icon-{0}.svg`;

interface Props {
  flight?:
    | { readonly flightDesignator?: { readonly operating?: FlightDesignator | undefined } | undefined }
    | undefined;
  /** The airline's code, in place of a flight. */
  code?: string;
  /** The size in pixels, at the usual type size. */
  size?: number;
}

/** The mark of an airline, such as the one that operates a flight. */
export const AirlineMark = observer(function AirlineMark({ flight, code, size = 16 }: Props) {
  const { airlineCode = code, airlineName = "" } = flight?.flightDesignator?.operating ?? {};
  const airline = (airlineCode ?? airlineName).replaceAll(" ", "-");
  return <AppImage source={airline && fillPath(MARK, airline)} width={size} height={size} />;
});

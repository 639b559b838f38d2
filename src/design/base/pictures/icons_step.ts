import type { StartStep } from "#/toolkit/start_step";
import { loadPackagedIcons } from "./packaged_icons";

const step: StartStep = { name: "icons", after: "", firstPageWaits: false, run: loadPackagedIcons };

export default step;

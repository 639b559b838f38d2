import { switches } from "../core/switches";
import { tabEndings } from "./tab_endings";

export const accountSwitches = switches("Sign-in and accounts", {
  guestsUseTab: { label: "Guests sign in in a browser tab", initial: false },
  tabSignIn: {
    label: "The sign-in in the browser tab",
    initial: "people decide",
    choices: ["people decide", ...tabEndings],
  },
});

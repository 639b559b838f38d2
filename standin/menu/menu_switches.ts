import { switches } from "../core/switches";

export const menuSwitches = switches("Menus", {
  menus: {
    label: "Menus, from the next configuration on",
    initial: "as usual",
    choices: ["as usual", "empty", "boarding passes under maintenance", "a new label", "sixty more entries"],
  },
});

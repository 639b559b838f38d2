import { locators, page } from "vitest/browser";

// A test reads what people can read by then, and what is meant for them. This file runs before each test file.

declare module "vitest/browser" {
  interface LocatorSelectors {
    getInUncovered(): ReturnType<LocatorSelectors["getByText"]>;
    getInStaying(): ReturnType<LocatorSelectors["getByRole"]>;
  }
}

locators.extend({
  getInUncovered: () => 'css=:not([data-hidden="true"] *)',
  getInStaying: () => 'css=:not([data-phase="leaving"], [data-phase="leaving"] *)',
});

// Covered pages and tabs stay in the document, and change there. Nobody finds buttons on them by their role, and so it is with words.
const { getByText, getByRole, getByLabelText } = page;
page.extend({
  getByText: (...words) => getByText(...words).and(page.getInUncovered()),
  // What has just been closed is still on its way out, and the next message may have the same buttons and fields.
  getByRole: (...role) => getByRole(...role).and(page.getInStaying()),
  getByLabelText: (...label) => getByLabelText(...label).and(page.getInStaying()),
});

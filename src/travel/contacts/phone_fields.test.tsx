import { observable, runInAction } from "mobx";
import { observer } from "mobx-react-lite";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { PhoneValues } from "./dialled_number";
import { DiallingCodes } from "./dialling_codes";
import { PhoneFields } from "./phone_fields";

const countries = [
  { alpha2Code: "FR", name: "France", dialingCode: "33" },
  { alpha2Code: "GB", name: "United Kingdom", dialingCode: "44" },
  { alpha2Code: "RU", name: "Russia", dialingCode: "7" },
];

test.each([
  ["+44", "United Kingdom (+44)"],
  ["0044", "United Kingdom (+44)"],
  ["+", "France (+33)"],
  ["00", "France (+33)"],
])("%s in front of an old number is read once people leave the field", async (typed, country) => {
  const phone = observable.box<PhoneValues>({ country: countries[0], number: "7700900142" }, { deep: false });
  const codes = new DiallingCodes(countries, []);
  const Phone = observer(() => (
    <PhoneFields
      phone={phone.get()}
      errors={{}}
      onChanged={(change) => runInAction(() => phone.set({ ...phone.get(), ...change }))}
      diallingCodes={codes}
      enterKeyHint="done"
    />
  ));
  await render(<Phone />);
  const number = page.getByRole("textbox", { name: "booking_pax_info_form_phone_number" });
  await number.click();
  await userEvent.keyboard(`{Home}${typed}`);
  await expect.element(number).toHaveValue(`${typed}7700900142`);
  await userEvent.tab();
  await expect.element(number).toHaveValue("7700900142");
  await expect.element(page.getByRole("combobox")).toHaveValue(country);
});

import type { FormDataConfig } from "#/core/config/form_data";
import shippedColors from "#/design/base/tokens/packaged/systemdesign_default.json";
import shippedTypography from "#/design/base/tokens/packaged/typography_default.json";
import { AIRLINES } from "../booking/airlines";
import { atOwnPort } from "../core/own_port";
import { Service } from "../core/service";
import { accessControl, allTexts } from "./collected_files";
import { configSwitches } from "./config_switches";
import { countriesIn } from "./countries";
import evening from "./evening_colors.json";
import { mainConfig } from "./main_config";
import { stateCodes } from "./states";

export const service = new Service();

const configs = "/api/zq/mobile-app/configs";

service.gateway.get(`${configs}/main`, mainConfig);

service.gateway.get(`${configs}/stylings/system-design`, (call) =>
  call.memory(configSwitches).colors === "evening" ? evening : shippedColors,
);

service.gateway.get(`${configs}/stylings/typography`, () => shippedTypography);

service.gateway.get(`${configs}/translations`, (call) => {
  const tables = atOwnPort(call, allTexts);
  if (call.memory(configSwitches).texts === "as shipped") return tables;
  const mark = (table: Record<string, string>) =>
    Object.fromEntries(Object.entries(table).map(([key, text]) => [key, `» ${text}`]));
  return Object.fromEntries(Object.entries(tables).map(([locale, table]) => [locale, mark(table)]));
});

service.gateway.get(`${configs}/access-control-2`, accessControl);

service.gateway.get("/api/zq/mobile-app/countries", (call) => ({
  Countries: countriesIn(call.language).map(({ code, name, currency }) => ({
    Code: code,
    Name: name,
    Currency: currency,
  })),
}));

service.gateway.get("/api/rest/booking-platform/mobile/formdata", (call): FormDataConfig => {
  const countries = countriesIn(call.language);
  return {
    title: ["MR", "MRS", "MS", "MISS", "MASTER", "DR"],
    airlines: AIRLINES.map(({ code, name }) => ({ code, name })),
    country: countries.map(({ code, name }) => ({ value: code, name })),
    countrycode: countries.map(({ name, diallingCode }) => ({ value: diallingCode, country: name })),
    stateCodes,
    titleMale: ["MR", "MASTER", "DR"],
    titleFemale: ["MRS", "MS", "MISS", "DR"],
  };
});

service.engine.post("/merciClientWS/api/mobile/Encrypt", () => ({ result: "ENC=7F3A90C1&ENCT=1" }));

service.gateway.get("/api/rest/ssl-pinning/certs", () => {
  const pin = { expiry: "2030-01-01T00:00:00.000Z", cert: "VGFsdm9yYSBzdGFuZC1pbg==" };
  return { web: { "www.talvora.localhost": [pin] }, apiService: { "app.talvora.localhost": [pin] } };
});

import { expect, test } from "vitest";
import { restoreEdgeIdentity } from "#/analytics/edge/edge_identity";
import { AppInfo } from "#/core/app_info";
import { saveAccessControl } from "#/core/config/access_control";
import { settings } from "#/core/settings";
import { isInternalDomain } from "./external_domain";
import { rewriteWebUrlForLocale } from "./locale_parameters";
import { prepareWebUrl } from "./prepare_web_url";

test.each([
  ["https://www.site.example/page", "https://www.site.example/page?country=gb&language=en"],
  [
    "https://WWW.site.example/?language=fr&x=a%20b&x=2#top",
    "https://WWW.site.example/?country=gb&language=fr&x=a%20b&x=2#top",
  ],
  ["https://shop.www.site.example/page?x=1", "https://shop.www.site.example/page?x=1"],
])("%s opens in the app's country and language", (address, expected) => {
  const append = { enableLanguageRedirection: true, domainWithSubdomain: ["www.Site.example"] };
  expect(rewriteWebUrlForLocale(address, { append })).toBe(expected);
});

test("the visitor goes along, and only what is added takes the place of its namesakes", async () => {
  await restoreEdgeIdentity();
  AppInfo.appName = "Talvora";
  const prepared = (site: string) => new URL(prepareWebUrl(`${site}/?x=1&adobe_app_id=old&x=2#end`));
  const { searchParams, hash } = prepared(settings.webSite);
  expect([...searchParams]).toEqual([
    ["x", "1"],
    ["x", "2"],
    ["adobe_app_id", "Talvora"],
    ["adobe_mc", expect.stringMatching(/^TS=\d+\|MCMID=\d{38}\|MCORGID=/)],
  ]);
  expect(hash).toBe("#end");
  await saveAccessControl({ web: { domains: { internal: ["sister.example"] } } });
  expect(prepared("https://www.sister.example").searchParams.has("adobe_mc")).toBe(true);
  expect(prepared("https://www.stranger.example").search).toBe("?x=1&adobe_app_id=old&x=2");
});

test.each([
  ["https://www.talvora.example/", true],
  ["https://talvora.example.thief.example/", false],
  ["https://localhost/", false],
])("%s is the airline's own: %s", (address, isOwn) => {
  expect(isInternalDomain(address, ["TALVORA.example", "localhost"])).toBe(isOwn);
});

import * as v from "valibot";
import { AppInfo } from "#/core/app_info";
import { resolveImageSource } from "#/core/assets/resource_kit";
import { accessControl } from "#/core/config/access_control";
import { parseRecord } from "#/core/http/decoding";
import { isObject, type JsonObject, readableItems } from "#/core/records";
import { logDebug } from "#/core/report/app_log";
import { tierCode } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { translate } from "#/toolkit/translations";
import { evaluateMemberConditions, type Viewer } from "./member_conditions";

/** Something that some members have and others don't. `rules` and `data` belong to whoever uses it. */
export interface MemberFeature {
  readonly id: string;
  readonly title?: string;
  /** The address of a picture. */
  readonly icon?: string;
  readonly tag?: string;
  readonly rules?: JsonObject;
  readonly data?: JsonObject;
}

const anyObject = v.nullish(v.custom<JsonObject>(isObject, "object"));

const FeatureEntry = v.object({
  label: v.unknown(),
  icons: v.nullish(v.union([v.string(), v.custom<JsonObject>(isObject, "object")])),
  rules: anyObject,
  tag: v.nullish(v.string()),
  data: anyObject,
});

const Template = v.object({ featureIds: readableItems(v.string()) });

/** What the configuration calls people like the current user: their tier, else "login" or "guest". */
export function getLoginStatusLabel(): string {
  const { profile } = SessionManager;
  return tierCode(profile) ?? (profile.lastName ? "login" : "guest");
}

/** The person for whom entries are looked up, unless somebody else is meant. */
export const currentViewer = (): Viewer => ({
  build: AppInfo.buildNumber,
  tier: tierCode(SessionManager.profile),
});

/** What the configuration gives people of this label: features and menus. */
export function findTemplate(label: string): unknown {
  const { template } = accessControl();
  if (!isObject(template)) return undefined;
  const { profileMapped } = template;
  const mapped = isObject(profileMapped) && profileMapped[label];
  return template[typeof mapped === "string" && mapped ? mapped : label];
}

/**
 * A feature, if the current user has it. Views that ask follow a new tier and a new configuration. A configuration
 * that can't be read switches the feature off and is logged.
 */
export function getMemberFeature(id: string, iconKind = "card"): MemberFeature | undefined {
  try {
    return findMemberFeature(id, getLoginStatusLabel(), currentViewer(), iconKind);
  } catch (error) {
    logDebug(`The feature ${id} can't be read`, error);
    return undefined;
  }
}

/** Finds a feature of the given viewer. Throws when the feature's configuration can't be read. */
export function findMemberFeature(
  id: string,
  templateKey: string,
  viewer: Viewer,
  iconKind: string,
): MemberFeature | undefined {
  const { features, conditions } = accessControl() as Readonly<Record<string, JsonObject | undefined>>;
  if (!features?.[id]) return undefined;
  const template = findTemplate(templateKey);
  if (!template || !parseRecord(Template, template).featureIds.includes(id)) return undefined;
  if (!evaluateMemberConditions(conditions?.[id], viewer)) return undefined;
  return readFeature(id, features[id], iconKind);
}

function readFeature(id: string, entry: unknown, iconKind: string): MemberFeature {
  const { label, icons, rules, tag, data } = parseRecord(FeatureEntry, entry);
  const icon = isObject(icons) ? v.parse(v.string(), icons[iconKind]) : icons;
  return {
    id,
    ...(label !== undefined && label !== null && { title: translate(String(label)) }),
    ...(icon && { icon: resolveImageSource(icon) }),
    ...(tag && { tag }),
    ...(rules && { rules }),
    ...(data && { data }),
  };
}

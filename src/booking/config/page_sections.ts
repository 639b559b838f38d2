import * as v from "valibot";
import { allKeys, listOrEmpty, optional, optionalFlag, optionalMap, optionalText } from "#/core/records";

// The sections that the configurations of the booking pages are made of. An absent flag means off, unless a function
// here or beside says otherwise.

export const SectionSwitchConfig = allKeys(v.object({ isEnabled: optionalFlag }));
export type SectionSwitchConfig = v.InferOutput<typeof SectionSwitchConfig>;

export const SectionVisibilityConfig = allKeys(v.object({ shouldDisplay: optionalFlag }));
export type SectionVisibilityConfig = v.InferOutput<typeof SectionVisibilityConfig>;

export const FieldEditConfig = allKeys(v.object({ isEditable: optionalFlag }));
export type FieldEditConfig = v.InferOutput<typeof FieldEditConfig>;

export const FieldDisplayConfig = allKeys(
  v.object({ isEditable: optionalFlag, shouldDisplay: optionalFlag }),
);
export type FieldDisplayConfig = v.InferOutput<typeof FieldDisplayConfig>;

/** The bar on top of a page, with an entry for each thing on it. */
export const headerConfig = <Entry extends v.GenericSchema>(entry: Entry) =>
  allKeys(
    v.object({
      attributes: optional(
        allKeys(
          v.object({
            logo: optional(entry),
            shoppingCartIcon: optional(entry),
            stepper: optional(entry),
          }),
        ),
      ),
    }),
  );

export const BookingPageHeaderConfig = headerConfig(SectionVisibilityConfig);
export type BookingPageHeaderConfig = v.InferOutput<typeof BookingPageHeaderConfig>;

/** The texts of a loading screen: keys of two texts, and the address of a picture. */
export const PageLoaderTexts = allKeys(
  v.object({ title: optionalText, description: optionalText, image: optionalText }),
);

/** The screen that people see while a page gets ready. */
export const PageLoaderConfig = allKeys(
  v.object({ shouldDisplay: optionalFlag, attributes: optional(PageLoaderTexts) }),
);
export type PageLoaderConfig = v.InferOutput<typeof PageLoaderConfig>;

/** A page that may follow, and the loading screen on the way there. */
export const LoaderPageSectionConfig = allKeys(
  v.object({
    shouldDisplay: optionalFlag,
    attributes: optional(allKeys(v.object({ loader: optional(PageLoaderConfig) }))),
  }),
);
export type LoaderPageSectionConfig = v.InferOutput<typeof LoaderPageSectionConfig>;

export const passengerInputFields = {
  title: optional(FieldEditConfig),
  firstName: optional(FieldEditConfig),
  lastName: optional(FieldEditConfig),
  email: optional(FieldEditConfig),
  frequentFlyer: optional(FieldEditConfig),
};

export const PassengerPageSectionConfig = allKeys(
  v.object({
    inputFields: optional(allKeys(v.object(passengerInputFields))),
    attributes: optional(allKeys(v.object({ loader: optional(PageLoaderConfig) }))),
  }),
);
export type PassengerPageSectionConfig = v.InferOutput<typeof PassengerPageSectionConfig>;

export const PlaceholderBannerContent = allKeys(
  v.object({
    placeholderId: optionalText,
    type: optionalText,
    alt: optionalText,
    url: optionalText,
    hyperlink: optionalText,
  }),
);

/** A notice by language tag. */
export const PlaceholderNoticeContent = allKeys(
  v.object({
    placeholderId: optionalText,
    backgroundColor: optionalText,
    type: optionalText,
    locale: optionalMap(v.string()),
    icon: optional(allKeys(v.object({ front: optionalText, back: optionalText }))),
  }),
);

const slot = <Content extends v.GenericSchema>(content: Content) =>
  optional(
    allKeys(v.object({ attributes: optional(allKeys(v.object({ contents: listOrEmpty(content) }))) })),
  );

/** Banners and notices that the airline places on a page. */
export const PlaceholderContentConfig = allKeys(
  v.object({
    shouldDisplay: optionalFlag,
    attributes: optional(
      allKeys(
        v.object({
          top: slot(PlaceholderBannerContent),
          middle: slot(PlaceholderNoticeContent),
          bottom: slot(PlaceholderBannerContent),
        }),
      ),
    ),
  }),
);
export type PlaceholderContentConfig = v.InferOutput<typeof PlaceholderContentConfig>;

import { settings } from "#/core/settings";

/**
 * Where the airline's services answer. "{0}" and "{1}" stand for values that `fillPath` puts in.
 */
const { gateway, site, engine } = settings.hosts;

const member = `${gateway}/api/rest/mobileservices/member`;

export const MemberApiEndpoints = {
  membership: `${gateway}/VTX-Auth/membership`,
  travelPreferences: `${member}/travel-preferences`,
  consents: `${member}/consents`,
  pointsActivities: `${member}/points/activities`,
  referralInvite: `${member}/referral/invite`,
  travelPassStatus: `${member}/travelpass/status`,
  enquiry: `${member}/enquiry`,
  interests: `${gateway}/api/zq/mobile-app/member/interests`,
  nominees: `${member}/nominees`,
  nominee: `${member}/nominees/{0}`,
  sponsors: `${member}/sponsors`,
  travellers: `${member}/travellers`,
  upcomingTrips: `${gateway}/api/rest/pelora/booking/v1/upcoming-trips`,
  pointsTransactions: `${member}/points/transactions`,
  // Lower-case "auth", unlike the membership's.
  issuers: `${gateway}/VTX-auth/issuers`,
  pointsCatalogues: `${member}/points/catalogues`,
  pointsCatalogueOrder: `${member}/points/catalogues/{0}/order`,
  pointsOrderConfirmation: `${member}/points/orders/{0}/confirmation`,
  pointsPool: `${member}/points/pool`,
  pointsPoolContributor: `${member}/points/pool/contributors/{0}`,
  newNomineesOf: `${member}/nominee-management/add-new-nominees/{0}`,
  newNominees: `${member}/nominee-management/add-new-nominees`,
  addToPool: `${member}/nominee-management/add-to-pool`,
  loginSettings: `${gateway}/api/rest/dp/pelora/login-settings`,
} as const;

const vouchers = `${gateway}/api/rest/zqvoucher/client`;

export const VoucherV1Endpoints = {
  tabs: `${vouchers}/catalogue/mobile-app/ui/tabs`,
  items: `${vouchers}/catalogue/items`,
  activeVouchers: `${vouchers}/vouchers/active`,
  pastVouchers: `${vouchers}/vouchers/past`,
  vouchers: `${vouchers}/vouchers`,
  orders: `${vouchers}/catalogue/orders`,
} as const;

export const VoucherV2Endpoints = {
  tabs: `${vouchers}/v2/catalogue/mobile-app/ui/tabs`,
  items: `${vouchers}/v2/catalogue/items`,
  activeVouchers: `${vouchers}/v2/vouchers/active`,
  countries: `${vouchers}/v2/countries`,
  pastVouchers: `${vouchers}/v2/vouchers/past`,
  campaigns: `${vouchers}/v2/campaigns`,
  campaign: `${vouchers}/v2/campaigns/{0}`,
  orders: `${vouchers}/v2/catalogue/orders`,
  useVoucher: `${vouchers}/v2/vouchers/use`,
} as const;

const app = `${gateway}/api/zq/mobile-app`;
const mobile = `${gateway}/api/rest/mobileservices`;
const bookingPlatform = `${gateway}/api/rest/booking-platform/mobile`;

export const MobileApiEndpoints = {
  airports: `${app}/ond/revamp/airports`,
  webBooking: `${site}/bin/services/new/app/updatemobileibe`,
  manageBooking: `${app}/proxy/manage-booking`,
  encryption: `${bookingPlatform}/AESencryption`,
  gateAndBaggage: `${gateway}/api/rest/flights/gate-and-baggage/details`,
  formData: `${bookingPlatform}/formdata`,
  memberInterests: `${app}/config/member/interests`,
  trips: `${mobile}/booking/trips`,
  travelPreferences: `${app}/config/member/travel-preferences`,
  nominees: `${app}/config/modules/member/nominees`,
  disruption: `${mobile}/booking/status/disruption`,
  alwaysOnCampaign: `${app}/configs/pelora/always-on-campaign`,
  holidays: `${mobile}/booking/holidays`,
  lowestFare: `${mobile}/booking/tickets/lowest-fare`,
  feedbacks: `${app}/feedbacks`,
  banners: `${app}/banners/v2`,
} as const;

export const ContentEndpoints = {
  enquiryCategories: `${site}/content/dam/kvr/json/enquiryCategory.json`,
  promotions: `${app}/banners/promo?country=${settings.homeCountry}`,
  importantNotices: `${app}/notices/important?country=${settings.homeCountry}`,
  fullBanners: `${app}/banners/full`,
} as const;

export const ConfigEndpoints = {
  accessControl: `${app}/configs/access-control-2`,
  main: `${app}/configs/main`,
  systemDesign: `${app}/configs/stylings/system-design`,
  typography: `${app}/configs/stylings/typography`,
  translations: `${app}/configs/translations`,
  bookingTranslations: `${app}/configs/translations/booking`,
  countries: `${app}/countries`,
  legacyEncryption: `${engine}/merciClientWS/api/mobile/Encrypt`,
} as const;

export const SslPinningEndpoints = { certificates: `${gateway}/api/rest/ssl-pinning/certs` } as const;

const notificationHub = `${gateway}/api/rest/notification-hub-service`;

export const NotificationHubEndpoints = {
  tokens: `${notificationHub}/tokens`,
  bookingSubscriptions: `${notificationHub}/subscriptions/bookings`,
  boardingInfo: `${notificationHub}/services/boardingInfo`,
  notifications: `${notificationHub}/notifications`,
} as const;

const journey = `${engine}/check-in/journey`;

export const CheckInEndpoints = {
  journey,
  details: `${journey}/{0}/details`,
  contacts: `${journey}/{0}/contacts`,
  frequentFlyer: `${journey}/{0}/frequent-flyer`,
  regulatoryDetailsConfig: `${journey}/{0}/regulatory-details-config/{1}`,
  regulatoryDetails: `${journey}/{0}/regulatory-details/{1}`,
  acceptance: `${journey}/{0}/acceptance`,
  catalogues: `${journey}/{0}/catalogues`,
  unpaidItems: `${journey}/{0}/unpaid-items`,
  payments: `${engine}/check-in/payments`,
  cancel: `${journey}/{0}/cancel`,
  boardingPass: `${journey}/{0}/boarding-pass`,
  boardingPassPdf: `${journey}/{0}/boarding-pass/pdf`,
  passengers: `${journey}/{0}/passengers`,
  seatMap: `${journey}/{0}/flights/{1}/seatmap`,
  seats: `${journey}/{0}/seats`,
  baggagePolicies: `${journey}/{0}/baggage-policies`,
  boardingPassEmail: `${journey}/{0}/boarding-pass/email`,
  services: `${journey}/{0}/services`,
  staticConfig: `${engine}/config/static`,
  paymentStatus: `${engine}/check-in/payments/{0}/status`,
  confirmationBanners: `${engine}/banners/check-in/confirmation`,
  boardingPassWallet: `${journey}/{0}/boarding-pass/samsung-wallet`,
  upgradeOffers: `${gateway}/api/rest/zqupgrade/upgrade/offers/search`,
} as const;

import { beforeEach, expect, test } from "vitest";
import { earlierWalletTraits } from "#/loyalty/earlier_shop/wallet/earlier_wallet_traits";
import { NomineesCtrl } from "#/loyalty/nominees/nominees_ctrl";
import { PointServicesHistoryCtrl } from "#/loyalty/points/point_services_history_ctrl";
import { VoucherGiftsCtrl } from "#/loyalty/shop/home/voucher_gifts_ctrl";
import { VoucherShop } from "#/loyalty/shop/voucher_shop";
import { MyVouchersCtrl } from "#/loyalty/wallet/my_vouchers_ctrl";
import { myWalletTraits } from "#/loyalty/wallet/my_wallet_traits";
import type { WalletTraits } from "#/loyalty/wallet/wallet_traits";
import { TransactionHubCtrl } from "#/member/area/transactions/transaction_hub_ctrl";
import { MyTravellersCtrl } from "#/member/profile/travellers/my_travellers_ctrl";
import { completeLogin } from "#/member/session/complete_login";
import { bringMemberTrips } from "#/trips/store/member_trips_sync";
import { readTrips } from "#/trips/store/trips_store";
import { desk } from "#standin/core/desk_client";

/** A list as people see it. */
interface ShownList {
  /** Reads the list as its page does it when people open or pull it. */
  readonly read: () => Promise<unknown>;
  readonly shown: () => readonly unknown[] | undefined | Promise<readonly unknown[] | undefined>;
}

type Answer = Readonly<Record<string, unknown>>;

interface Case {
  readonly path: string;
  readonly open: () => ShownList;
  /** An answer with something, but without the list. */
  readonly some: Answer;
  readonly absent: Answer;
  /** An answer with an empty list. */
  readonly empty: Answer;
  /** True for a list that only grows: what has come once stays until the airline says of each item that it has gone. */
  readonly onlyGrows?: true;
}

const inData = (name: string, item: object, absent = {}) => ({
  some: { data: { [name]: [item] } },
  empty: { data: { [name]: [] } },
  absent: { data: absent },
});

function wallet<Active, Past>(traits: WalletTraits<Active, Past>, isPast: boolean): ShownList {
  const page = new MyVouchersCtrl(traits);
  page.active.show([{ title: "All", filter: { category: "EATS" } }]);
  const list = () => (isPast ? page.past : page.active.lists[0]);
  return { read: async () => list()?.refresh(), shown: () => list()?.items };
}

const noVouchers = { pagination: { count: 0, totalPages: 0 } };
const earlierVouchers = {
  some: { dataObj: [{ programName: "Coffee" }] },
  empty: { dataObj: [] },
  absent: { totalCount: 0 },
};
const flight = { departure: { airportCode: "LHR", dateTime: "2040-01-01T10:00:00Z" } };

const cases: Readonly<Record<string, Case>> = {
  nominees: {
    path: "*/member/nominees",
    open() {
      const page = new NomineesCtrl();
      return { read: () => page.record.read(), shown: () => page.nominees };
    },
    ...inData("items", { id: "A", status: "activated" }, { count: 0 }),
  },
  sponsors: {
    path: "*/member/sponsors",
    open() {
      const page = new NomineesCtrl();
      return { read: () => page.loadAll(), shown: () => page.sponsors };
    },
    ...inData("items", { id: "A", status: "activated" }, { count: 0 }),
  },
  travellers: {
    path: "*/member/travellers",
    open() {
      const page = new MyTravellersCtrl();
      return { read: () => page.record.read(), shown: () => page.travellers };
    },
    ...inData("items", { id: "A", firstName: "Ada" }),
  },
  "movements of points": {
    path: "*/points/activities",
    open() {
      const { pelora } = new TransactionHubCtrl().lists;
      return { read: pelora.refresh, shown: () => pelora.items };
    },
    ...inData("items", { id: "A" }),
  },
  "orders of points": {
    path: "*/points/transactions",
    open() {
      const { orders } = new PointServicesHistoryCtrl();
      return { read: orders.refresh, shown: () => orders.items };
    },
    ...inData("items", { id: "A" }),
  },
  gifts: {
    path: "*/catalogue/items",
    open() {
      const gifts = new VoucherGiftsCtrl(new VoucherShop());
      return { read: () => gifts.read(), shown: () => gifts.vouchers };
    },
    ...inData("catalogueItems", { id: "A" }),
  },
  vouchers: {
    path: "*/vouchers/active",
    open: () => wallet(myWalletTraits, false),
    ...inData("vouchers", { id: 1 }, noVouchers),
  },
  "used vouchers": {
    path: "*/vouchers/past",
    open: () => wallet(myWalletTraits, true),
    ...inData("vouchers", { id: 1 }, noVouchers),
  },
  "vouchers of the older shop": {
    path: "*/vouchers/active",
    open: () => wallet(earlierWalletTraits, false),
    ...earlierVouchers,
  },
  "used vouchers of the older shop": {
    path: "*/vouchers/past",
    open: () => wallet(earlierWalletTraits, true),
    ...earlierVouchers,
  },
  trips: {
    path: "*/upcoming-trips",
    open: () => ({
      read: () => bringMemberTrips("Marr"),
      shown: async () => [...(await readTrips()).values()],
    }),
    ...inData("upcomingTrips", { bookingReference: "QX7ZR2", flights: [flight] }),
    onlyGrows: true,
  },
};

beforeEach(async () => {
  await completeLogin(await desk.memberTokens({ member: "new" }));
});

test.each(Object.entries(cases))("%s: none, some, and an answer that doesn't tell", async (_, each) => {
  const { path, open, some, empty, absent, onlyGrows } = each;
  const readAnswer = async ({ read, shown }: ShownList, body: Answer) => {
    await desk.arrange({ path, body });
    await read();
    return shown();
  };
  // Whoever has nothing reads of no failure.
  expect(await readAnswer(open(), absent)).toEqual([]);
  expect(await readAnswer(open(), empty)).toEqual([]);
  // Nobody who has something loses it.
  const page = open();
  const known = await readAnswer(page, some);
  expect(known).toHaveLength(1);
  for (const body of [absent, { message: "Later" }, {}, { data: null }, { errors: [{ code: "7" }] }])
    expect(await readAnswer(page, body).catch(() => page.shown()), JSON.stringify(body)).toEqual(known);
  expect(await readAnswer(page, empty)).toEqual(onlyGrows ? known : []);
});

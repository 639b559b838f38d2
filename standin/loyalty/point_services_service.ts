import type { PointServiceCatalogueResponse } from "#/loyalty/points/records/point_service_catalogue";
import type {
  PointServiceConfirmationRequest,
  PointServiceConfirmationResponse,
  PointServiceOrderRequest,
  PointServiceOrderResponse,
} from "#/loyalty/points/records/point_service_orders";
import type { PointServiceTransactionsResponse } from "#/loyalty/points/records/point_service_transactions";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { PAY_HOST } from "../hosts";
import { callingMember } from "../member/members";
import { bills } from "../web/bills";
import { siteAt } from "../web/hosted_page";
import { completeOrder, createOrder, pointOrders } from "./point_orders";
import { productsFor } from "./point_products";

const POINTS = "/api/rest/mobileservices/member/points";

export const service = new Service();

service.gateway.get(`${POINTS}/catalogues/:slug`, async (call): Promise<PointServiceCatalogueResponse> => {
  const member = await callingMember(call);
  return { data: { items: [...productsFor(call.param("slug"), member)] } };
});

service.gateway.post(`${POINTS}/catalogues/:slug/order`, async (call): Promise<PointServiceOrderResponse> => {
  const member = await callingMember(call);
  const wanted = call.body<PointServiceOrderRequest>();
  const order = createOrder(call.browser, member, call.param("slug"), wanted);
  const { id, ppId, authCode, invoiceNumber, amount, currency } = order;
  call.memory(bills).set(id, { amount, currency, paidAt: [] });
  return {
    data: {
      authCode,
      invoiceNumber,
      orderId: id,
      ppId,
      paymentUrl: siteAt(call, PAY_HOST, `/booking/${id}/payment`),
      price: { currency, total: amount },
    },
  };
});

/** Completes an order. Whatever the app says, what has been paid is paid, and nothing else can be completed. */
service.gateway.post(
  `${POINTS}/orders/:ppId/confirmation`,
  async (call): Promise<PointServiceConfirmationResponse> => {
    const member = await callingMember(call);
    const said = call.body<PointServiceConfirmationRequest>();
    const order =
      call
        .memory(pointOrders)
        .find(
          ({ ppId, authCode, id, invoiceNumber, memberId }) =>
            ppId === call.param("ppId") &&
            authCode === said.authCode &&
            id === said.orderId &&
            invoiceNumber === said.invoiceNumber &&
            memberId === member.id,
        ) ?? fail(404, "404", "There is no such order");
    const isPaid = !!call.memory(bills).get(order.id)?.paidAt.length;
    if (isPaid) completeOrder(call.browser, member, order);
    else if (said.orderStatus === "completed") fail(400, "400020", "Nobody has paid for this order");
    else order.status = "cancelled";
    return {
      data: {
        invoiceNumber: order.invoiceNumber,
        orderId: order.id,
        total: order.amount,
        currency: order.currency,
        paymentMethod: said.mopId,
        transactionStatus: order.status,
        paymentRefID: isPaid ? `PAY-${order.id}` : undefined,
        date: new Date().toISOString(),
      },
    };
  },
);

service.gateway.get(`${POINTS}/transactions`, async (call): Promise<PointServiceTransactionsResponse> => {
  const member = await callingMember(call);
  const { limit, paginationToken } = call.query as Record<string, string | undefined>;
  const own = call.memory(pointOrders).filter(({ memberId }) => memberId === member.id);
  // The place of the last order that was sent. New ones come before it and move nothing.
  const start = own.findIndex(({ id }) => id === paginationToken) + 1;
  const shown = own.slice(start, start + Number(limit));
  return {
    data: {
      items: shown.map(({ id, invoiceNumber, authCode, amount, currency, at, status }) => ({
        id,
        invoiceNumber,
        authCode,
        amount,
        currency,
        status,
        date: new Date(at).toISOString(),
        paymentRefId: status === "completed" ? `PAY-${id}` : undefined,
      })),
      paginationToken: start + shown.length < own.length ? shown.at(-1)?.id : undefined,
    },
  };
});

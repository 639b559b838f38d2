import * as v from "valibot";
import { allKeys, optional, optionalInteger, optionalText, plainKeys, wholeList } from "#/core/records";
import { answerData } from "./answer_data";

export interface ServiceRequestParameter {
  /** The code of the parameter. Baggage has "WVAL", its weight, and "PVAL", its pieces. */
  readonly code: string;
  readonly value?: string | undefined;
}

/** One service for one traveller. */
export interface ServiceRequestItem {
  /** The id of the service in the catalogue. */
  readonly serviceId?: string | undefined;
  readonly travelerId?: string | undefined;
  readonly quantity?: number | undefined;
  readonly parameters?: readonly ServiceRequestParameter[] | undefined;
}

export interface AddServicesRequest {
  readonly services?: readonly ServiceRequestItem[] | undefined;
}

export const AddedService = plainKeys(
  v.object({
    id: optionalText,
    travelerId: optionalText,
    quantity: optionalInteger,
    reasonForIssuance: optional(allKeys(v.object({ code: optionalText, subCode: optionalText }))),
    type: optionalText,
  }),
);
export type AddedService = v.InferOutput<typeof AddedService>;

/** The engine's answer to added services. Without "data", it has refused, except for a fare that is only held. */
export const AddServicesResponse = v.object({ data: answerData(wholeList(AddedService)) });
export type AddServicesResponse = v.InferOutput<typeof AddServicesResponse>;

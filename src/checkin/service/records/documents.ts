import * as v from "valibot";
import { optional, optionalInteger, optionalList, optionalText, optionalTexts } from "#/core/records";
import { answerData } from "./answer_data";

/** A boarding pass as a file, or the link by which a wallet takes it. */
export const BoardingPassDocument = v.object({
  documentType: optionalText,
  documentURL: optionalText,
  /** Ids of the journey elements that the document serves, which may come as numbers. */
  journeyElementIds: optionalList(v.pipe(v.unknown(), v.transform(String))),
});
export type BoardingPassDocument = v.InferOutput<typeof BoardingPassDocument>;

export const BoardingPassDocumentsResponse = v.object({
  data: answerData(v.object({ boardingPass: optionalList(BoardingPassDocument) })),
});
export type BoardingPassDocumentsResponse = v.InferOutput<typeof BoardingPassDocumentsResponse>;

/** The answer with the link for a wallet: a single document, which reads as a list of one, or none. */
export const SamsungWalletDocumentResponse = v.object({
  data: optional(
    v.object({
      boardingPass: v.pipe(
        optional(BoardingPassDocument),
        v.transform((document) => document && [document]),
      ),
    }),
  ),
});
export type SamsungWalletDocumentResponse = v.InferOutput<typeof SamsungWalletDocumentResponse>;

/** The answer that tells to how many addresses documents have gone, and to how many they couldn't. */
export const EmailBoardingPassResponse = v.object({
  data: answerData(v.object({ sent: optionalInteger, failed: optionalInteger, plIds: optionalTexts })),
});
export type EmailBoardingPassResponse = v.InferOutput<typeof EmailBoardingPassResponse>;

import { type AnswerBody, AnswerFailure } from "./answer_reading";

/**
 * The part of a call whose change can be looked up afterwards. Some gateways say {"message": "Later"} with the status of a
 * success; others mean by a message that all is well. So nobody knows, as after an answer that got lost.
 */
export const unlessPutOff = {
  emptyResult: undefined,
  decoder(answer: AnswerBody): AnswerBody {
    if (Object.keys(answer).join() === "message")
      throw new AnswerFailure({ tag: "format", message: "The answer only has a message" });
    return answer;
  },
};

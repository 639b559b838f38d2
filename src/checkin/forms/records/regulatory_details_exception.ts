/** Says that something of the airline's questions can't be used. The message names fields, never what people have entered. */
export class RegulatoryDetailsException extends Error {
  override readonly name = "RegulatoryDetailsException";
}

/** Why the phone did not do what it was asked; `errMsg` says it in the words of phones. */
export class DeviceFailure extends Error {
  constructor(
    readonly errMsg: string,
    readonly errno?: number,
  ) {
    super(errMsg)
  }
}

export const paymentCancelled = 'requestPayment:fail cancel'

/** Plugins tell a cancel like any other failure, each with a code of its own or none. */
export const isCancel = (failure: unknown) => failure instanceof Error && /cancel/i.test(failure.message)

/** The one bundle of red packets that is for sale. */
export const campaignId = 1

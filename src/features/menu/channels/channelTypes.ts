/** Who has made a sales channel: the restaurant, or the delivery service. The store front counts as the former. */
export const MultiChannelType = {Custom: 'CUSTOM', Roamly: 'ROAMLY'} as const;
export type MultiChannelType = (typeof MultiChannelType)[keyof typeof MultiChannelType];

/** Stands for the price in the shop among the prices of the channels. */
export const StoreFrontChannel = {id: 'STORE_FRONT_MULTI_CHANNEL_ID'} as const;

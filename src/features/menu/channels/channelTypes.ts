/** Who created a sales channel: the restaurant, or the delivery service. The store front counts as the restaurant's. */
export const MultiChannelType = {Custom: 'CUSTOM', Roamly: 'ROAMLY'} as const;
export type MultiChannelType = (typeof MultiChannelType)[keyof typeof MultiChannelType];

/** Stands for the store front in lists of channel prices. The server has no such channel. */
export const StoreFrontChannel = {id: 'STORE_FRONT_MULTI_CHANNEL_ID'} as const;

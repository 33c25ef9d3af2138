/** The values of a business's `tier`. */
export const TBusinessTier = {
  LongTail: 'LONG_TAIL',
  Premium: 'PREMIUM',
  Priority: 'PRIORITY',
  StrategicPartner: 'STRATEGIC_PARTNER',
  StrategicPartnerFranchise: 'STRATEGIC_PARTNER_FRANCHISE',
  TopChain: 'TOP_CHAIN',
  TopChainFranchise: 'TOP_CHAIN_FRANCHISE',
  TopStandalone: 'TOP_STANDALONE',
} as const;
/**
 * The union of the values above, such as 'LONG_TAIL' or 'PREMIUM'. A new entry in the object
 * widens it without further edits.
 */
export type TBusinessTier = (typeof TBusinessTier)[keyof typeof TBusinessTier];

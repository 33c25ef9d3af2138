/** The chat's reason for closing a shop: support needs to know first what is owed and what still runs. */
export function getCloseShopChatUseCase(hasDebt: boolean, gpActive: boolean) {
  const billing = gpActive ? 'GP_ACTIVE' : 'GP_NOT_ACTIVE';
  const debt = hasDebt ? 'HAS_DEBT' : 'HAS_NO_DEBT';
  return `CLOSE_SHOP_${billing}_${debt}` as const;
}

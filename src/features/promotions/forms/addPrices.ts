/** Prices have two decimals at most; sums of machine numbers may have more. */
export const addPrices = (prices: number[]) =>
  Math.round(prices.reduce((total, price) => total + 100 * price, 0)) / 100;

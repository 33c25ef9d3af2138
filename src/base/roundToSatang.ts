/** Rounds an amount in baht to 0.01, since calculations are inexact: 3 * 1.1 is 3.3000000000000003. */
export const roundToSatang = (amount: number) => Math.round(amount * 100) / 100;

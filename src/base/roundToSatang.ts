/** An amount of baht to the satang: for the machine, three times 1.10 is a little more than 3.30. */
export const roundToSatang = (amount: number) => Math.round(amount * 100) / 100;

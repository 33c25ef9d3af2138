/** Price ranges for a meal per person. `type` is the server's name, `signs` a short form. */
export const priceRanges = [
  {type: 'CHEAP', baht: '< 100', signs: '฿'},
  {type: 'MODERATE', baht: '101-250', signs: '฿฿'},
  {type: 'SPENDY', baht: '251-500', signs: '฿฿฿'},
  {type: 'SPLURGE', baht: '501-1000', signs: '฿฿฿฿'},
  {type: 'ABOVE_1000', baht: '> 1000', signs: '฿฿฿฿฿'},
];

export type PriceRange = (typeof priceRanges)[number];

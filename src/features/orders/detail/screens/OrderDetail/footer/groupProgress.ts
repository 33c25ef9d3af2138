type Counts = {pendingOrders?: number | null; totalOrders?: number | null};

/** Adds how many restaurants have reached this step, if several cook the order: "Ready (1/3)". */
export const withGroupProgress = (text: string, {pendingOrders, totalOrders}: Counts) =>
  typeof pendingOrders === 'number' && typeof totalOrders === 'number'
    ? `${text} (${pendingOrders}/${totalOrders})`
    : text;

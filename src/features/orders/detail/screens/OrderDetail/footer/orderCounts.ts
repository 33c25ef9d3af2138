type Counts = {pendingOrders?: number | null; totalOrders?: number | null};

/** Adds how many parts of a grouped order have come to this step: "Ready (1/3)". */
export const withGroupProgress = (text: string, {pendingOrders, totalOrders}: Counts) =>
  typeof pendingOrders === 'number' && typeof totalOrders === 'number'
    ? `${text} (${pendingOrders}/${totalOrders})`
    : text;

type Counts = {pendingOrders?: number | null; totalOrders?: number | null};

/** "Ready (1/3)": how many parts of a grouped order have come so far. */
export const withGroupProgress = (text: string, {pendingOrders, totalOrders}: Counts) =>
  typeof pendingOrders === 'number' && typeof totalOrders === 'number'
    ? `${text} (${pendingOrders}/${totalOrders})`
    : text;

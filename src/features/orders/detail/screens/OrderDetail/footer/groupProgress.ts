type Counts = {pendingOrders?: number | null; totalOrders?: number | null};

/**
 * If several restaurants cook the order, adds the server's two counts, `pendingOrders` and `totalOrders`: "Ready
 * (1/3)".
 */
export const withGroupProgress = (text: string, {pendingOrders, totalOrders}: Counts) =>
  typeof pendingOrders === 'number' && typeof totalOrders === 'number'
    ? `${text} (${pendingOrders}/${totalOrders})`
    : text;

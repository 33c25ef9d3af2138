let isOdd = false;

/**
 * Chrome may leave parts of a page invisible that comes back to the front, such as all orders of a list. It draws them once
 * anything changes that they take over from the page: here one that no screen makes use of.
 */
export const forceRepaint = () =>
  requestAnimationFrame(() =>
    requestAnimationFrame(() => {
      isOdd = !isOdd;
      document.documentElement.style.orphans = isOdd ? '3' : '2';
    }),
  );

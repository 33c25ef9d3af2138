let isOdd = false;

/**
 * Makes Chrome paint the whole screen. When a screen comes back to the front, Chrome may leave parts of it invisible,
 * such as all orders of a list. A change of an inherited style repaints them. `orphans` has no visible effect.
 */
export const repaint = () =>
  requestAnimationFrame(() =>
    requestAnimationFrame(() => {
      isOdd = !isOdd;
      document.documentElement.style.orphans = isOdd ? '3' : '2';
    }),
  );

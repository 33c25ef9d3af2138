type Restore = () => unknown;

/**
 * Saves a part of the store when a page opens, and restores it when the page closes:
 * `const begin = restoreOnClose(() => { const before = getFilter(); return () => setFilter(before); })`
 * A page calls `const end = begin()` when it opens, and `end()` when it closes. Then the page below has its values
 * again.
 */
export function restoreOnClose(saveState: () => Restore) {
  const openPages: {restore: Restore}[] = [];
  return function begin() {
    const page = {restore: saveState()};
    openPages.push(page);
    return function end() {
      const index = openPages.indexOf(page);
      const pageAbove = openPages[index + 1];
      openPages.splice(index, 1);
      // The page above still uses the store. It restores these values when it closes.
      if (pageAbove) pageAbove.restore = page.restore;
      else page.restore();
    };
  };
}

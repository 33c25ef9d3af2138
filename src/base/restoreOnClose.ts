/**
 * For state that the store holds only once, but that each of several open pages fills for itself.
 * `const begin = restoreOnClose(() => { … })`: the function reads the state and returns a function that restores it. A page
 * calls `const end = begin()` when it opens, and `end()` when it closes: the page below finds its own state again.
 */
export function restoreOnClose(saveState: () => () => unknown) {
  const openPages: {restore: () => unknown}[] = [];
  return () => {
    const page = {restore: saveState()};
    openPages.push(page);
    return () => {
      const index = openPages.indexOf(page);
      const pageAbove = openPages[index + 1];
      openPages.splice(index, 1);
      // The page above goes on using the state, and restores that of the page below when it closes itself.
      if (pageAbove) pageAbove.restore = page.restore;
      else page.restore();
    };
  };
}

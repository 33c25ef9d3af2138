/**
 * For what there is once, but several open pages fill, each for itself: `const begin = restoreOnClose(() => { … })`. The function
 * takes note of what is there, and gives what puts that back. A page calls `begin` when it opens and what that gives when
 * it closes: who comes back to the page below finds what was there, and one that closes below others leaves theirs alone.
 */
export function restoreOnClose(note: () => () => unknown) {
  const open: {putBack: () => unknown}[] = [];
  return () => {
    const own = {putBack: note()};
    open.push(own);
    return () => {
      const index = open.indexOf(own);
      const above = open[index + 1];
      open.splice(index, 1);
      if (above) above.putBack = own.putBack;
      else own.putBack();
    };
  };
}

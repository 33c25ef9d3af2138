/** react-native-web knows no `adjustsFontSizeToFit`: a number that is too wide would lose its digits. */
export function fitText(text: unknown) {
  if (!(text instanceof HTMLElement)) return undefined;
  const fit = () => {
    text.style.zoom = '';
    const {clientWidth, scrollWidth} = text;
    // Letters come in whole sizes: without a little air the last one would be cut all the same.
    if (scrollWidth > clientWidth) text.style.zoom = String((0.96 * clientWidth) / scrollWidth);
  };
  const observer = new ResizeObserver(fit);
  observer.observe(text);
  return () => observer.disconnect();
}

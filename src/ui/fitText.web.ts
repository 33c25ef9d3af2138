/** Shrinks a text to the width of its element, since react-native-web ignores `adjustsFontSizeToFit`. */
export function fitText(text: unknown) {
  if (!(text instanceof HTMLElement)) return undefined;
  const fit = () => {
    text.style.zoom = '';
    const {clientWidth, scrollWidth} = text;
    // A little smaller than needed: rounded font sizes could cut off the last letter.
    if (scrollWidth > clientWidth) text.style.zoom = String((0.96 * clientWidth) / scrollWidth);
  };
  const observer = new ResizeObserver(fit);
  observer.observe(text);
  return () => observer.disconnect();
}

import type {View} from 'react-native';

/** Keeps keyboard and screen readers from everything behind a cover, until the returned function is called. */
export function disableSiblingsBelow(cover: View | null) {
  const element = cover as unknown as HTMLElement;
  const focused = document.activeElement;
  const siblings = [...(element.parentElement?.children ?? [])];
  const below = siblings
    .slice(0, siblings.indexOf(element))
    .filter((other): other is HTMLElement => other instanceof HTMLElement && !other.inert);
  for (const other of below) other.inert = true;
  return () => {
    for (const other of below) other.inert = false;
    // The focused element lost its focus when it was disabled.
    if (document.activeElement === document.body && focused instanceof HTMLElement)
      focused.focus({preventScroll: true});
  };
}

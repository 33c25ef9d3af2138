import type {View} from 'react-native';

/** Keeps keys and screen readers from what lies beside a cover, and under it, until the returned function is called. */
export function holdSiblings(cover: View | null) {
  const element = cover as unknown as HTMLElement | null;
  const siblings = [...(element?.parentElement?.children ?? [])].filter(
    (other): other is HTMLElement => other instanceof HTMLElement && other !== element && !other.inert,
  );
  for (const sibling of siblings) sibling.inert = true;
  return () => {
    for (const sibling of siblings) sibling.inert = false;
  };
}

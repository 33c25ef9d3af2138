import {useState} from 'react';

/** Returns the first address that isn't empty. So a form keeps its shop, even if a notification opens another shop. */
export function useFirstUrl(url: string | null | undefined): string {
  const [first, setFirst] = useState(url);
  if (!first && url) setFirst(url);
  return first ?? '';
}

import {useState} from 'react';

/** An application stays that of the shop for which it was opened, wherever a notification leads meanwhile. */
export function useFirstUrl(url: string | null | undefined): string {
  const [first, setFirst] = useState(url);
  if (!first && url) setFirst(url);
  return first ?? '';
}

import {useState} from 'react';

/** The record that a screen was opened with, and changes. One that an editor brings back takes its place. */
export function useBroughtRecord<Item>(brought: Item) {
  const [held, setHeld] = useState({brought, record: brought});
  if (held.brought !== brought) setHeld({brought, record: brought});
  return [held.record, (record: Item) => setHeld({brought, record})] as const;
}

/**
 * Both directions are asynchronous: await `copy` before a `paste` that needs its text.
 */
export type Clipboard = {
  copy: (text: string) => Promise<void>;
  paste: () => Promise<string>;
};

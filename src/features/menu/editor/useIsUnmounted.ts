import {useEffect, useRef} from 'react';

/** Tells whether the editor was closed meanwhile. Its form, which all editors share, may hold another item by then. */
export function useIsUnmounted() {
  const isClosed = useRef(false);
  useEffect(() => {
    isClosed.current = false;
    return () => {
      isClosed.current = true;
    };
  }, []);
  return () => isClosed.current;
}

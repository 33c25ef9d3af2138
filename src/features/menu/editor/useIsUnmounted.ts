import {useEffect, useRef} from 'react';

/**
 * Returns a function that is true after the component has unmounted. Check this after each request of an editor: all
 * editors share one form, which may hold another item by then.
 */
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

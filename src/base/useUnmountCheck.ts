import {useEffect, useRef} from 'react';

/**
 * Returns a function that is true after the component has unmounted. Check this after each request whose response
 * changes shared state: another screen may use that state by then.
 */
export function useUnmountCheck() {
  const isUnmounted = useRef(false);
  useEffect(() => {
    isUnmounted.current = false;
    return () => {
      isUnmounted.current = true;
    };
  }, []);
  return () => isUnmounted.current;
}

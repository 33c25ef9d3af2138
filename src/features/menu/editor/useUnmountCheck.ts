import {useEffect, useRef} from 'react';

/**
 * Returns a function that is true after the component has unmounted. Check this after each request of an editor: all
 * editors share one form, which may hold another item by then.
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

import {useCallback, useState} from 'react';

type Options = {value?: boolean; sideEffect?: (value: boolean) => void};

/**
 * Returns `[value, toggle]`. The option `value` is only the initial one. `toggle` calls `sideEffect` with the new
 * value, then sets it.
 */
export function useToggle({value: initial = false, sideEffect}: Options = {}) {
  const [value, setValue] = useState(initial);
  const toggle = useCallback(() => {
    sideEffect?.(!value);
    setValue(current => !current);
  }, [value, sideEffect]);
  return [value, toggle] as const;
}

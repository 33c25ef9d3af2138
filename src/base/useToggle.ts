import {useCallback, useState} from 'react';

type Options = {value?: boolean; sideEffect?: (value: boolean) => void};

/** A switch, and what turns it over. The side effect hears of the new value first. */
export function useToggle({value: initial = false, sideEffect}: Options = {}) {
  const [value, setValue] = useState(initial);
  const toggle = useCallback(() => {
    sideEffect?.(!value);
    setValue(current => !current);
  }, [value, sideEffect]);
  return [value, toggle] as const;
}

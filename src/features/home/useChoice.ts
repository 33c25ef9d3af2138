import {useRef, useState} from 'react';

/**
 * Makes one choice at a time: while a shop opens, a press on another is ignored, or the later answer would decide where
 * the user ends up. Gives what to call on a press, and what is being chosen. `choose` may not fail.
 */
export function useChoice<Item>(choose: (item: Item) => Promise<void>) {
  const isRunning = useRef(false);
  const [chosen, setChosen] = useState<Item>();

  const press = async (item: Item) => {
    if (isRunning.current) return;
    isRunning.current = true;
    setChosen(() => item);
    await choose(item);
    isRunning.current = false;
    setChosen(undefined);
  };
  return {press, chosen};
}

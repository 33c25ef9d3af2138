import {useState} from 'react';

/** Resolves with `undefined` if the user gives up. */
export type WaitFor = <Needed>(needed: Promise<Needed>) => Promise<Needed | undefined>;

/**
 * Lets the user give up a save during a long first step: `const photo = await waitFor(upload)` is `undefined` then.
 * Pass `giveUp` to `Saving` as `onGiveUp`.
 */
export function useCancellableWait() {
  const [giveUp, setGiveUp] = useState<() => void>();
  const waitFor: WaitFor = async needed => {
    const givenUp = new Promise<undefined>(resolve => {
      const stopWaiting = () => resolve(undefined);
      // A function as new state has to be wrapped, since React calls it.
      setGiveUp(() => stopWaiting);
    });
    try {
      return await Promise.race([needed, givenUp]);
    } finally {
      setGiveUp(undefined);
    }
  };
  return [waitFor, giveUp] as const;
}

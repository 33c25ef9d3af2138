import {useState} from 'react';

import {runUnlessRunning} from './runUnlessRunning';
import {showFailure} from './showFailure';

/**
 * Runs the work of a button, and ignores further presses until the work has ended:
 * `const [save, isSaving] = useOneAtATime(async () => …)`
 * If the work fails, the error popup shows. `save` returns a promise, which resolves when the work has ended. The third
 * value is the argument of the running work, such as a row.
 */
export function useOneAtATime<Argument = void>(work: (argument: Argument) => Promise<unknown>) {
  const [key] = useState(Symbol);
  const [running, setRunning] = useState<{argument: Argument}>();

  const run = async (argument: Argument) => {
    await runUnlessRunning(key, async () => {
      setRunning({argument});
      try {
        await work(argument);
      } catch (failure) {
        showFailure(failure);
      } finally {
        setRunning(undefined);
      }
    });
  };
  return [run, Boolean(running), running?.argument] as const;
}

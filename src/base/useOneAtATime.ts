import {useState} from 'react';

import {runUnlessRunning} from './runUnlessRunning';
import {showFailure} from './showFailure';

/**
 * Runs the work of a button, and ignores further presses until the work has ended:
 * `const [save, isSaving] = useOneAtATime(async () => …)`
 * If the work fails, the error popup shows. The third value is the argument of the running work, such as a row.
 */
export function useOneAtATime<Subject = void>(work: (subject: Subject) => Promise<unknown>) {
  const [key] = useState(Symbol);
  const [running, setRunning] = useState<{subject: Subject}>();

  const run = (subject: Subject) =>
    void runUnlessRunning(key, async () => {
      setRunning({subject});
      try {
        await work(subject);
      } catch (failure) {
        showFailure(failure);
      } finally {
        setRunning(undefined);
      }
    });
  return [run, Boolean(running), running?.subject] as const;
}

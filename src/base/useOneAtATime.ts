import {useState} from 'react';

import {runUnlessRunning} from './runUnlessRunning';
import {showFailure} from './showFailure';

/**
 * What a press starts, one at a time: `const [save, isSaving] = useOneAtATime(async () => …)`. Presses meanwhile do
 * nothing, and what it throws is told. The third value is what the running work was given, such as the row that opens.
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

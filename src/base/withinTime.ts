import {backgroundTimer} from '@/device/backgroundTimer';

/** Fails with the complaint when the answer isn't there in time, and ignores what comes later. */
export function withinTime<Answer>(answer: Promise<Answer>, milliseconds: number, complaint: string): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const timer = backgroundTimer.setTimeout(() => reject(new Error(complaint)), milliseconds);
    answer.then(resolve, reject).finally(() => backgroundTimer.clearTimeout(timer));
  });
}

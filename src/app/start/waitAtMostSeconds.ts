import {execPromise} from '@/base/execPromise';
import {withinTime} from '@/base/withinTime';

/** Waits until the task has ended, but not longer than this many seconds. Never fails. */
export async function waitAtMostSeconds(seconds: number, task: Promise<unknown>): Promise<void> {
  await execPromise(withinTime(task, seconds * 1000, 'No answer in time'));
}

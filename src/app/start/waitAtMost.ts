import {execPromise} from '@/base/execPromise';
import {withinTime} from '@/base/withinTime';

/** Ends with the task, however that went, and at the latest after so many seconds: a service that hangs holds up nothing. */
export async function waitAtMost(seconds: number, task: Promise<unknown>): Promise<void> {
  await execPromise(withinTime(task, seconds * 1000, 'No answer in time'));
}

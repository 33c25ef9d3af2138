import type {OtherWindows} from './types';

/** The messages that were sent to the other windows. */
export const told: unknown[] = [];

/** Another window of the app, which exists while `answer` is set. `answer` returns its response to a message. */
export const neighbour: {answer?: (message: unknown) => unknown} = {};

const listeners: ((message: unknown) => void)[] = [];

/** Delivers a message from another window. */
export const hear = (message: unknown) => {
  for (const listener of listeners) listener(message);
};

export const otherWindows: OtherWindows = {
  exist: async () => neighbour.answer !== undefined,
  tell: message => {
    told.push(message);
    const answer = neighbour.answer?.(message);
    if (answer) hear(answer);
  },
  listen: listener => void listeners.push(listener),
  takeTurns: (_name, work) => work(),
};

import type {OtherWindows} from './types';

/** What the other windows were told. */
export const told: unknown[] = [];

/** What another window answers to a message; without one there is none. */
export const neighbour: {answer?: (message: unknown) => unknown} = {};

const listeners: ((message: unknown) => void)[] = [];

/** Another window says this. */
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

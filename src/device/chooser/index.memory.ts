import type {Choice, Choose} from './types';

/** What was offered, and what the user will take of it. */
export const offered: Choice[] = [];
export const user: {takes: number | undefined} = {takes: 0};

export const choose: Choose = async choice => {
  offered.push(choice);
  return user.takes;
};

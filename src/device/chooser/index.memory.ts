import type {Choose, ListDialog} from './types';

/** The lists that were shown. `user.takes`: the index that the user will choose. */
export const offered: ListDialog[] = [];
export const user: {takes: number | undefined} = {takes: 0};

export const choose: Choose = async dialog => {
  offered.push(dialog);
  return user.takes;
};

import type {Choice, Choose} from './types';

/** The lists that were shown. `user.takes`: the index that the user will choose. */
export const offered: Choice[] = [];
export const user: {takes: number | undefined} = {takes: 0};

export const choose: Choose = async choice => {
  offered.push(choice);
  return user.takes;
};

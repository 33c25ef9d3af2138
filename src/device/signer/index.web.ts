import type {Signer} from './types';

const absent = async () => {
  throw new Error('A browser has no request signer');
};

export const signer: Signer = {start: absent, sign: absent};

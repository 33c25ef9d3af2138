import type {Signer} from './types';

const absent = async () => {
  throw new Error('A browser has no request signer');
};

export const signer: Signer = {isPresent: () => false, start: absent, sign: absent};

import type {Gallery} from './types';

/** The addresses whose pictures were saved. Set `failure` to let saving fail. */
export const saved: {addresses: string[]; failure?: Error} = {addresses: []};

export const gallery: Gallery = {
  savePicture: async address => {
    if (saved.failure) throw saved.failure;
    saved.addresses.push(address);
  },
};

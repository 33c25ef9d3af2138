import type {Gallery} from './types';

/** The addresses of the saved pictures. Set `failure` to let saving fail. */
export const saved: {addresses: string[]; failure?: Error} = {addresses: []};

export const gallery: Gallery = {
  savePicture: async address => {
    if (saved.failure) throw saved.failure;
    saved.addresses.push(address);
  },
};

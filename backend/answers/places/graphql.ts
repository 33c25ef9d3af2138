/*
 * Answers two queries: the regions at a pair of coordinates, and a fixed set of values that
 * ignores its arguments.
 */
import {regionsAt} from '../../world/regions';
import type {GraphqlAnswers} from '../types';

const answers: GraphqlAnswers = {
  My: {
    regionAddress: (_: unknown, {in: place}: {in: {latitude: number; longitude: number}}) => ({
      street: null,
      ...regionsAt(place),
    }),
    getInternalOmxConfig: () => ({googlePlaceAPI: 'local', sha1FingerPrint: ''}),
  },
};

export default answers;

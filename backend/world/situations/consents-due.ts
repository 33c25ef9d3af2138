/*
 * Empties the accepted terms and privacy choices of every user, so no earlier answer remains.
 */
import type {Situation} from '../world';

const situation: Situation = {
  title: 'New terms: everybody is asked for every consent',
  arrange(world) {
    for (const person of world.users) {
      person.acceptedTerms = [];
      person.privacy = {};
    }
  },
};

export default situation;

/*
 * Marks every user as having to change the password; nothing else about them changes.
 */
import type {Situation} from '../world';

const situation: Situation = {
  title: 'Expired passwords: everybody is asked to choose a new one',
  arrange(world) {
    for (const person of world.users) {
      person.shouldChangePassword = true;
    }
  },
};

export default situation;

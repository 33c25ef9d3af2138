/*
 * Has no `arrange`, so the world stays as it was made.
 */
import type {Situation} from '../world';

const situation: Situation = {title: 'A quiet morning: every shop is open, no orders yet'};

export default situation;

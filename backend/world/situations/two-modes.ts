import type {Situation} from '../world';

const situation: Situation = {
  title: 'One owner of everything: chain@example.com also has the cloud kitchen and the mart',
  arrange(world) {
    // Restaurants and cloud kitchens are two modes of the app.
    const person = world.namespaces.flatMap(({employees}) => employees).find(({userId}) => userId === 102);
    for (const namespace of world.namespaces.slice(2)) {
      if (person) namespace.employees.push({...person});
    }
  },
};

export default situation;

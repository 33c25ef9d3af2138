import {AppRegistry, InteractionManager} from 'react-native';

// A long list draws its further rows when the page is idle, which a slow machine with something moving on it never is.
// With a limit, in milliseconds, they come all the same.
InteractionManager.setDeadline(100);

/** Puts the registered component onto the page. */
export const run = (name: string) => AppRegistry.runApplication(name, {rootTag: document.getElementById('root')});

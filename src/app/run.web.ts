import {AppRegistry, InteractionManager} from 'react-native';

// A long list draws its further rows when the page is idle, which a slow machine with something moving on it never is.
// With a limit, in milliseconds, they come all the same.
InteractionManager.setDeadline(100);

// iPhones zoom in on a field with small text, and stay there. Two fingers may zoom all the same.
if (navigator.userAgent.includes('iPhone')) {
  document.querySelector('meta[name=viewport]')?.setAttribute('content', 'width=device-width, maximum-scale=1');
}

/** Puts the registered component onto the page. */
export const run = (name: string) => AppRegistry.runApplication(name, {rootTag: document.getElementById('root')});

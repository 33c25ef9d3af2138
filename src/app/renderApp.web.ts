import {AppRegistry, InteractionManager} from 'react-native';

// Long lists render more rows when the page is idle, which a slow computer never is during an animation. With a
// deadline, the rows don't wait for that. The number only limits how many milliseconds such work takes at a time.
InteractionManager.setDeadline(100);

// iPhones zoom in on fields with small text, and don't zoom out again. This prevents it; users can still zoom by hand.
if (navigator.userAgent.includes('iPhone')) {
  document.querySelector('meta[name=viewport]')?.setAttribute('content', 'width=device-width, maximum-scale=1');
}

/** Renders the registered component into the page. */
export const renderApp = (name: string) => AppRegistry.runApplication(name, {rootTag: document.getElementById('root')});

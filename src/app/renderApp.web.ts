import {AppRegistry, InteractionManager} from 'react-native';

// Long lists render more rows when the page is idle. On a slow computer, the page is never idle during an animation. So
// the rows are rendered after this many milliseconds at the latest.
InteractionManager.setDeadline(100);

// iPhones zoom in on fields with small text, and don't zoom out again. This prevents it; users can still zoom by hand.
if (navigator.userAgent.includes('iPhone')) {
  document.querySelector('meta[name=viewport]')?.setAttribute('content', 'width=device-width, maximum-scale=1');
}

/** Renders the registered component into the page. */
export const renderApp = (name: string) => AppRegistry.runApplication(name, {rootTag: document.getElementById('root')});

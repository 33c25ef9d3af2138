import {AppRegistry, InteractionManager} from 'react-native';

// Without a deadline, long lists only render more rows while the browser is idle. On a slow computer, it never is
// during an animation. With one, they render at once, for at most 100 ms at a time.
InteractionManager.setDeadline(100);

// iPhones zoom in on fields with small text, and don't zoom out again. This prevents it; users can still zoom by hand.
if (navigator.userAgent.includes('iPhone')) {
  document.querySelector('meta[name=viewport]')?.setAttribute('content', 'width=device-width, maximum-scale=1');
}

/** Renders the registered component into the page. */
export const renderApp = (name: string) => AppRegistry.runApplication(name, {rootTag: document.getElementById('root')});

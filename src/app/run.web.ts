import {AppRegistry} from 'react-native';

/** Puts the registered component onto the page. */
export const run = (name: string) => AppRegistry.runApplication(name, {rootTag: document.getElementById('root')});

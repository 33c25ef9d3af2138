import {StyleSheet, View} from 'react-native';

import type {WebPageView} from './types';

/** The page scrolls by itself and opens its links itself: browsers keep its inside from us. */
export const WebPage: WebPageView = ({url, title, style, testID}) => (
  <View style={[styles.place, style]} testID={testID}>
    {url ? (
      <iframe
        sandbox="allow-scripts allow-popups"
        src={url}
        style={{flex: 1, width: '100%', border: 0}}
        title={title}
      />
    ) : null}
  </View>
);

const styles = StyleSheet.create({place: {flex: 1}});

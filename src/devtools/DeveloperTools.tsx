import {lazy, Suspense, useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {links} from '@/device/links';

import {Draggable} from './Draggable';
import {LogRequestButton} from './LogRequestButton';

const Gallery = lazy(async () => ({default: (await import('./gallery/Gallery')).Gallery}));

const GALLERY = 'dpq://gallery';

/** What sandbox builds lay over the app. The link `dpq://gallery` puts the page of all widgets there. */
export default function DeveloperTools() {
  const [link, setLink] = useState<string | null>(null);
  useEffect(() => {
    links.initial().then(setLink, () => {});
    return links.subscribe(setLink);
  }, []);

  return (
    <>
      <Draggable>
        <LogRequestButton />
      </Draggable>
      {link === GALLERY && (
        <View style={styles.gallery}>
          <Suspense>
            <Gallery />
          </Suspense>
        </View>
      )}
    </>
  );
}

// Over the screens, and under the toasts and the spinner, which it shows too.
const styles = StyleSheet.create({gallery: StyleSheet.absoluteFill});

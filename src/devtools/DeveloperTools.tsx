import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {links} from '@/device/links';
import {lazyWithoutPlaceholder} from '@/ui/lazyComponent';

import {Draggable} from './Draggable';
import {LogRequestButton} from './LogRequestButton';

// React's `lazy` would restart the drawing of the gallery with each animated frame of the pages below.
const Gallery = lazyWithoutPlaceholder(async () => ({default: (await import('./gallery/Gallery')).Gallery}));

const GALLERY = 'dpq://gallery';

/** The developers' floating panel over all screens. The link `dpq://gallery` opens a page with all widgets. */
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
          <Gallery />
        </View>
      )}
    </>
  );
}

// No `zIndex`, so that the gallery's toasts and spinners show above it.
const styles = StyleSheet.create({gallery: StyleSheet.absoluteFill});

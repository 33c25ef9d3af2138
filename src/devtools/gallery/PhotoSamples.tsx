/*
 * Shows upload progress at two values, a skeleton that a button switches to its content, and a
 * photo viewer that another button opens. The viewer holds a bottom sheet, so the path to the
 * sheet is button, photo, long press.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {useToggle} from '@/base/useToggle';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {PhotoViewer} from '@/ui/PhotoViewer';
import {Bone, Skeleton} from '@/ui/Skeleton';
import {Space} from '@/ui/tokens';
import {UploadProgress} from '@/ui/UploadProgress';

import {Row} from './Section';

/**
 * Drawn inline, so the sample works offline. With no width or height, only the view box sets its
 * shape, 60 by 40.
 */
const drawing =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 40"><path fill="#fdd5c6" d="M0 0h60v40H0z"/><circle cx="30" cy="20" r="12" fill="#f45e28"/></svg>';
/**
 * Without the encoding, the first # of a colour would end the data and start a URL fragment. It is
 * written as %23 instead.
 */
const photo = `data:image/svg+xml,${encodeURIComponent(drawing)}`;

/** Uploads, a skeleton and a photo viewer. */
export function PhotoSamples() {
  // Begins in the loading state, so the bones show before the first press.
  const [isLoading, toggleLoading] = useToggle({value: true});
  // Closing unmounts the viewer together with the sheet inside it.
  const [isPhotoOpen, togglePhoto] = useToggle();
  // Kept apart from the viewer's own flag, so that dismissing the sheet leaves the photo open.
  const [isSaving, setIsSaving] = useState(false);
  return (
    <>
      <Row>
        <View style={styles.photo}>
          <UploadProgress progress={0.4} />
        </View>
        <View style={styles.photo}>
          <UploadProgress progress={-1} />
        </View>
        <View style={styles.photo}>
          <Skeleton
            bones={
              <>
                <Bone style={styles.title} />
                <Bone style={styles.body} />
              </>
            }
            isLoading={isLoading}
          >
            <AppText>Loaded</AppText>
          </Skeleton>
        </View>
        <AppButton mode="flat" onPress={toggleLoading} text="Load" />
        <AppButton mode="flat" onPress={togglePhoto} text="Photo" />
      </Row>
      {isPhotoOpen && (
        <PhotoViewer isLight onClose={togglePhoto} onLongPress={() => setIsSaving(true)} url={photo}>
          <ModalBottomSheet onDismiss={() => setIsSaving(false)} visible={isSaving}>
            <AppButton onPress={() => setIsSaving(false)} />
          </ModalBottomSheet>
        </PhotoViewer>
      )}
    </>
  );
}

/**
 * The body bone takes the height that the title and the gap leave in the box of 150: 150 - 24 -
 * Space.S8.
 */
const styles = StyleSheet.create({
  photo: {width: 150, height: 150, gap: Space.S8},
  title: {width: 76, height: 24},
  body: {flex: 1},
});

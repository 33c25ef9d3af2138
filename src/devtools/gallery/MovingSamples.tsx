/*
 * Gathers the samples that move or react to touch into one component: a carousel with dots, a
 * draggable list, a list of 1000 rows, upload progress, a skeleton and a photo viewer. All their
 * state lives in MovingSamples, so a change to one sample renders the whole group again. Two
 * buttons drive the last samples: one switches the skeleton, the other opens the viewer, where a
 * long press brings up a sheet.
 */
import {useState} from 'react';
import {Animated, StyleSheet, useWindowDimensions, View} from 'react-native';

import {useToggle} from '@/base/useToggle';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Carousel} from '@/ui/Carousel';
import {DraggableList} from '@/ui/DraggableList';
import {gradient} from '@/ui/gradient';
import {LongList} from '@/ui/LongList';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {PaginationDots} from '@/ui/PaginationDots';
import {PhotoViewer} from '@/ui/PhotoViewer';
import {Bone, Skeleton} from '@/ui/Skeleton';
import {Blue, Gray, Green, Orange, Radius, Space} from '@/ui/tokens';
import {UploadProgress} from '@/ui/UploadProgress';

import {Row} from './Section';

/**
 * The picture is part of the code, so the viewer needs no network. Its view box of 60 by 40 gives
 * a ratio of 3 to 2.
 */
const drawing =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 40"><path fill="#fdd5c6" d="M0 0h60v40H0z"/><circle cx="30" cy="20" r="12" fill="#f45e28"/></svg>';
/**
 * The encoding is needed for the colours: a bare # would start the fragment of the URL and cut off
 * the drawing there. "#fdd5c6" becomes "%23fdd5c6".
 */
const photo = `data:image/svg+xml,${encodeURIComponent(drawing)}`;

/**
 * The first name stacks Thai vowels and tone marks, which shows whether the banner clips tall
 * text. The dots take their count from this array, so a banner can be added here alone.
 */
const banners = [
  {name: 'ที่อยู่ ปู่ กั้น', color: Orange[200]},
  {name: 'Second', color: Blue[200]},
  {name: 'Third', color: Green[200]},
];

/**
 * Row numbers equal their indices. The same array can therefore be filtered into sticky header
 * indices, where 0, 20 and 40 are the first three.
 */
const manyRows = Array.from({length: 1000}, (_, row) => row);

/** Lists, a carousel, uploads, a skeleton and a photo viewer. */
export function MovingSamples() {
  // The carousel gets its width as a number, so it is worked out from the window: 390 gives 326,
  // and from 464 upwards it stays at 400.
  const width = Math.min(useWindowDimensions().width - 64, 400);
  // Written by the carousel's movement and read by the dots. It is kept in state so that both hold
  // the same instance after a render.
  const [progress] = useState(() => new Animated.Value(0));
  // The list hands its new order to setDishes. Names are the keys, so they must be unique.
  const [dishes, setDishes] = useState(() =>
    ['ผัดไทยกุ้ง', 'ต้มยำ', 'ข้าวเหนียวมะม่วง', 'Som tam', 'Iced tea'].map(name => ({name})),
  );
  // Starts as true, so the bones are seen first and the Load button then reveals the text.
  const [isLoading, toggleLoading] = useToggle({value: true});
  // The viewer is mounted only while this is true, so each opening starts with a fresh one.
  const [isPhotoOpen, togglePhoto] = useToggle();
  // Set by a long press on the photo, and cleared by dismissing the sheet or pressing its button.
  // The sheet is a child of the viewer and can only appear while that is open.
  const [isSaving, setIsSaving] = useState(false);
  return (
    <>
      <View style={{width}}>
        <Carousel
          autoPlay
          data={banners}
          loop
          progress={progress}
          renderItem={({name, color}) => (
            <View style={[styles.banner, gradient(180, color, Gray.white)]}>
              <AppText fontSize="S20">{name}</AppText>
            </View>
          )}
          width={width}
        />
        <PaginationDots length={banners.length} progress={progress} />
      </View>
      <View style={styles.list}>
        <DraggableList
          data={dishes}
          keyExtractor={({name}) => name}
          renderItem={({name}) => <AppText fontSize="S16">{name}</AppText>}
          setData={setDishes}
        />
      </View>
      <View style={styles.list}>
        <LongList
          data={manyRows}
          renderItem={({item}) => <AppText style={item % 20 === 0 ? styles.heading : styles.row}>{item}</AppText>}
          stickyHeaderIndices={manyRows.filter(row => row % 20 === 0)}
        />
      </View>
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
 * Lists get a fixed height because they need a bounded area to scroll inside the page.
 */
const styles = StyleSheet.create({
  banner: {alignItems: 'center', justifyContent: 'center', height: 120, borderRadius: Radius.R8},
  list: {height: 400, maxWidth: 480, backgroundColor: Gray[25]},
  heading: {padding: Space.S16, backgroundColor: Gray[100]},
  row: {padding: Space.S8},
  photo: {width: 150, height: 150, gap: Space.S8},
  title: {width: 76, height: 24},
  body: {flex: 1},
});

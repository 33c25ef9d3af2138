import {type CSSProperties, type KeyboardEvent, useEffect, useRef, useState} from 'react';
import Cropper, {type Area} from 'react-easy-crop';
import {StyleSheet, View} from 'react-native';

import {goBack} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';

import {FootBar} from '../ButtonBar';
import {ButtonGroup} from '../ButtonGroup';
import {CustomSafeAreaView} from '../CustomSafeAreaView';
import {Gray, Orange} from '../tokens';
import type {CropperParams} from './choosePart';

const MAX_ZOOM = 5;

/** Pixels by which an arrow key moves the photo. */
const KEYBOARD_STEP = 10;

const closeOnEscape = ({key}: KeyboardEvent) => {
  if (key === 'Escape') goBack();
};

/** Lets the user choose a part of a photo. The user moves and zooms the photo behind a frame. */
const PhotoCropper: Screen<CropperParams> = ({route}) => {
  const {picture, aspect, onChoose} = route.params.request ?? {};
  const [position, setPosition] = useState({x: 0, y: 0});
  const [zoom, setZoom] = useState(1);
  /** The part inside the frame, in percent of the photo. Undefined until the photo has loaded. */
  const part = useRef<Area>(undefined);
  const page = useRef<HTMLDivElement>(null);
  // For the Escape key. The next Tab focuses the frame.
  useEffect(() => page.current?.focus(), []);

  const choose = () => {
    if (!part.current) return;
    const {x, y, width, height} = part.current;
    onChoose?.({x: x / 100, y: y / 100, width: width / 100, height: height / 100});
    goBack();
  };

  return (
    <CustomSafeAreaView style={styles.page}>
      <div onKeyUp={closeOnEscape} ref={page} style={contentStyle} tabIndex={-1}>
        <View style={styles.photo}>
          <Cropper
            aspect={aspect}
            crop={position}
            cropperProps={{'aria-label': t('imagepicker.crop'), role: 'group'}}
            image={picture}
            keyboardStep={KEYBOARD_STEP}
            maxZoom={MAX_ZOOM}
            // The browser's forward button opens a closed cropper again, whose photo is gone.
            mediaProps={{onError: goBack}}
            onCropAreaChange={area => {
              part.current = area;
            }}
            onCropChange={setPosition}
            onZoomChange={setZoom}
            zoom={zoom}
          />
        </View>
        <FootBar>
          <input
            aria-label={t('imagepicker.zoom')}
            max={MAX_ZOOM}
            min={1}
            onChange={({target}) => setZoom(Number(target.value))}
            step={0.1}
            style={sliderStyle}
            type="range"
            value={zoom}
          />
          <ButtonGroup
            onPressLeft={goBack}
            onPressRight={choose}
            testIDLeft="photoCropper_cancel"
            testIDRight="photoCropper_choose"
            textRight={t('common.confirm')}
          />
        </FootBar>
      </div>
    </CustomSafeAreaView>
  );
};

const contentStyle: CSSProperties = {display: 'flex', flex: 1, flexDirection: 'column', outline: 'none'};
// High enough for fingers.
const sliderStyle: CSSProperties = {height: 32, margin: 0, accentColor: Orange[600]};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  photo: {flex: 1, backgroundColor: Gray[850]},
});

export default PhotoCropper;

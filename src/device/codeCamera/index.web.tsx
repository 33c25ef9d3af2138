import {BarcodeDetector, prepareZXingModule} from 'barcode-detector/ponyfill';
import {type CSSProperties, useEffect, useEffectEvent, useRef} from 'react';
import {View} from 'react-native';
import readerProgram from 'zxing-wasm/reader/zxing_reader.wasm';

import type {CodeCameraView} from './types';

// Left to itself, it fetches the program from a public network.
prepareZXingModule({overrides: {locateFile: () => readerProgram}});

export const CodeCamera: CodeCameraView = ({onRead, onMissing, ...view}) => {
  const video = useRef<HTMLVideoElement>(null);
  const read = useEffectEvent(onRead);
  const miss = useEffectEvent(onMissing);

  useEffect(() => {
    const screen = video.current;
    if (!screen) return undefined;
    let isOver = false;
    let stream: MediaStream | undefined;
    const close = () => {
      isOver = true;
      for (const track of stream?.getTracks() ?? []) track.stop();
    };

    const watch = async () => {
      stream = await navigator.mediaDevices.getUserMedia({video: {facingMode: 'environment'}});
      // The user may have left while the browser asked for the camera.
      if (isOver) close();
      screen.srcObject = stream;
      await screen.play();
      const detector = new BarcodeDetector({formats: ['qr_code']});
      while (stream.active) {
        for (const {rawValue} of await detector.detect(screen)) if (!isOver) read(rawValue);
        await new Promise(resolve => setTimeout(resolve, 200));
      }
    };
    watch().catch(() => {
      if (!isOver) miss();
      close();
    });
    return close;
  }, []);

  return (
    <View {...view}>
      <video muted playsInline ref={video} style={picture} />
    </View>
  );
};

const picture: CSSProperties = {width: '100%', height: '100%', objectFit: 'cover'};

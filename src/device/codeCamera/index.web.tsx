/*
 * Plays the browser's camera stream in a video element and searches its picture for QR codes. One
 * effect owns the stream for the life of the component. Its reading loop and its cleanup share
 * `isClosed` and `stream`: the cleanup stops the tracks, and that ends the loop.
 */
import {BarcodeDetector, prepareZXingModule} from 'barcode-detector/ponyfill';
import {type CSSProperties, useEffect, useEffectEvent, useRef} from 'react';
import {View} from 'react-native';
import readerProgram from 'zxing-wasm/reader/zxing_reader.wasm';

import type {CodeCameraView} from './types';

// By default, the package fetches its WebAssembly file from a public server. Use the app's own copy.
prepareZXingModule({overrides: {locateFile: () => readerProgram}});

export const CodeCamera: CodeCameraView = ({onRead, onUnavailable, ...viewProps}) => {
  const video = useRef<HTMLVideoElement>(null);
  const reportCode = useEffectEvent(onRead);
  const reportUnavailable = useEffectEvent(onUnavailable);

  useEffect(() => {
    const element = video.current;
    if (!element) return undefined;
    let isClosed = false;
    let stream: MediaStream | undefined;
    const closeCamera = () => {
      isClosed = true;
      for (const track of stream?.getTracks() ?? []) track.stop();
    };

    const readCodes = async () => {
      stream = await navigator.mediaDevices.getUserMedia({video: {facingMode: 'environment'}});
      // The screen may have closed while the browser asked for the permission.
      if (isClosed) closeCamera();
      element.srcObject = stream;
      await element.play();
      const detector = new BarcodeDetector({formats: ['qr_code']});
      // Once all tracks have stopped, the stream is inactive and the loop ends.
      while (stream.active) {
        // A detection may finish after the screen has closed, so the flag is checked before each
        // report.
        for (const {rawValue} of await detector.detect(element)) if (!isClosed) reportCode(rawValue);
        await new Promise(resolve => setTimeout(resolve, 200));
      }
    };
    // A refused permission, a missing camera and a failed detection all end here. After closing, a
    // failure is no longer reported.
    readCodes().catch(() => {
      if (!isClosed) reportUnavailable();
      closeCamera();
    });
    return closeCamera;
  }, []);

  return (
    <View {...viewProps}>
      <video muted playsInline ref={video} style={videoStyle} />
    </View>
  );
};

const videoStyle: CSSProperties = {width: '100%', height: '100%', objectFit: 'cover'};

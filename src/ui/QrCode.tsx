import qrcode from 'qrcode-generator';

import {Path, Svg} from './svg';
import {Gray} from './tokens';

/** Returns the number of squares in a row, and a path of all dark squares. */
function createCode(text: string) {
  const code = qrcode(0, 'M');
  // As UTF-8: the library encodes Thai letters wrongly.
  code.addData(String.fromCharCode(...new TextEncoder().encode(text)));
  code.make();
  const count = code.getModuleCount();
  const indexes = Array.from({length: count}, (_, index) => index);
  const path = indexes.flatMap(y => indexes.filter(x => code.isDark(y, x)).map(x => `M${x} ${y}h1v1h-1z`)).join('');
  return {count, path};
}

/** The text as a QR code. Scanners need a white margin around it. */
export function QrCode({text, size}: {text: string; size: number}) {
  const {count, path} = createCode(text);
  return (
    <Svg width={size} height={size} viewBox={`0 0 ${count} ${count}`}>
      <Path d={path} fill={Gray[900]} />
    </Svg>
  );
}

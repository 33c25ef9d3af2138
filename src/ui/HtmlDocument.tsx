import type {MixedStyleRecord} from '@native-html/render';
import {useCallback, useMemo, useState} from 'react';
import {View} from 'react-native';

import {lazyWithoutPlaceholder} from './lazyComponent';
import {TryAgain} from './TryAgain';
import {FontSize, FontWeight, Gray, Orange, Space} from './tokens';
import {Waiting} from './WaitingPage';

const RenderHTML = lazyWithoutPlaceholder(() => import('@native-html/render'));

type Props = {
  /** The address of the HTML, or the HTML itself. */
  source: {uri: string} | {html: string};
  onOpenLink?: (url: string) => void;
  /** Called when the HTML has loaded. */
  onShown?: () => void;
  tagsStyles?: MixedStyleRecord;
};

/** Android's bold font is bold already. The default font weight of these tags would make it bolder. */
const bold = {fontWeight: 'normal', ...FontWeight.Bold} as const;
const heading = {...bold, ...FontSize.S16, color: Gray[700], marginTop: Space.S16, marginBottom: Space.S4};
const styles: MixedStyleRecord = {
  h1: {...heading, ...FontSize.S20},
  h2: {...heading, ...FontSize.S18},
  h3: heading,
  h4: heading,
  h5: heading,
  p: {marginTop: Space.S4, marginBottom: Space.S8},
  b: bold,
  strong: bold,
  ul: {marginTop: Space.S4, marginBottom: Space.S8, paddingLeft: Space.S24},
  a: {color: Orange[700], textDecorationColor: Orange[700]},
};

// Room for the marks above and below Thai letters.
const base = {...FontWeight.Regular, ...FontSize.S14, lineHeight: 24, color: Gray[700]};
/** The renderer ignores all other fonts. In browsers, `fontFamily` also lists fallbacks, which are left out. */
const fonts = Object.values(FontWeight).flatMap(({fontFamily}) => fontFamily.split(', ')[0] ?? []);

const loading = () => <Waiting />;

/** Draws simple HTML in the app's font, at its full height. */
export function HtmlDocument({source, onOpenLink, onShown, tagsStyles}: Props) {
  const [width, setWidth] = useState(0);
  const allStyles = useMemo(() => ({...styles, ...tagsStyles}), [tagsStyles]);
  const renderersProps = useMemo(
    () => ({a: {onPress: (_event: unknown, url: string) => onOpenLink?.(url)}}),
    [onOpenLink],
  );
  const [attempt, setAttempt] = useState(0);
  const tryAgain = useCallback(() => <TryAgain onPress={() => setAttempt(attempt + 1)} />, [attempt]);
  const isEmpty = 'uri' in source ? !source.uri : !source.html;
  return (
    <View onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)}>
      {width > 0 && !isEmpty && (
        <RenderHTML
          key={attempt}
          baseStyle={base}
          contentWidth={width}
          ignoredStyles={['fontFamily']}
          onHTMLLoaded={onShown}
          remoteErrorView={tryAgain}
          remoteLoadingView={loading}
          renderersProps={renderersProps}
          source={source}
          systemFonts={fonts}
          tagsStyles={allStyles}
        />
      )}
    </View>
  );
}

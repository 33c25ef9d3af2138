/*
 * Shows the first notice of the route's list and leaves the rest to `useNoticeChain`, which opens
 * the next one on a new screen with a shorter list. The notice's JSON text is parsed on each
 * render; if that gives nothing, the page renders nothing and moves on by itself. Otherwise the
 * user has two ways out, acknowledging or putting off, since the back key is blocked. A feature
 * flag changes how the second one looks, not what it does.
 */
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useFeatureFlagEnabled} from '@/config/flags';
import {isThaiLocale, t} from '@/i18n/i18n';
import type {GpNotice} from '@/shared/gp-notices/noticePopup';
import {AppButton} from '@/ui/AppButton';
import {AppIcon} from '@/ui/AppIcon';
import {AppText} from '@/ui/AppText';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {HtmlDocument} from '@/ui/HtmlDocument';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Spinner} from '@/ui/Spinner';
import {Gray, Orange, Space} from '@/ui/tokens';
import {useBlockBackKey} from '@/ui/useBlockBackKey';

import {GpSection} from './GpSection';
import {IncreaseGpPicture} from './IncreaseGpPicture';
import {readContent} from './noticeContent';
import {openNoticeLink} from './openNoticeLink';
import {useNoticeChain} from './useNoticeChain';

/**
 * Colours and link style for the HTML from the server, so that it matches the app's own texts.
 */
const tagsStyles = {
  body: {color: Gray[550]},
  a: {color: Orange[600], textDecorationLine: 'none'},
} as const;

/**
 * Shows a notice about a change of the commission. The user acknowledges it or puts it off. If there are several
 * notices, the next one follows.
 */
const IncreaseGpNotice: Screen<{popupData?: GpNotice[]} | undefined> = ({route: {params}}) => {
  // The params can come from a deep link, so the declared type doesn't guarantee a list. Text such
  // as `'x'` counts as no notices.
  const notices = Array.isArray(params?.popupData) ? params.popupData : [];
  const [notice] = notices;
  const content = notice && readContent(notice);
  const {acknowledge, putOff, showNext, isBusy} = useNoticeChain(notices);
  // With a cross in place of the button "Later", and without `GpSection`.
  const isRedesigned = useFeatureFlagEnabled('dpq.omx-app.gp-increase-redesign.allowed-version');
  // A link to the support chat loads the shop first, which can take a while. `isOpening` shows the
  // spinner until then.
  const [openLink, isOpening] = useOneAtATime(async (url: string) => notice && openNoticeLink(url, notice));
  useBlockBackKey();

  // A deep link can open this page without a notice. An empty page would have no button to leave it.
  const isEmpty = !content;
  // `showNext` is a new function on each render. As an effect event, it is called in its latest
  // form without being a dependency, so the effect runs again only if `isEmpty` changes.
  const skip = useEffectEvent(showNext);
  // Runs after the render, because skipping navigates and changes the store. With nothing left in
  // the list, it closes the page and releases the other popups. If a further notice is due, that
  // one opens instead.
  useEffect(() => {
    if (isEmpty) skip();
  }, [isEmpty]);
  // Has to stay below the hooks, which must run in the same order on each render, also on one
  // without content.
  if (!notice || !content) return null;

  // An empty title falls back to the general one below, just like a missing one, because of the
  // `||`.
  const title = isThaiLocale() ? notice.titleThai : notice.titleEnglish;
  // Both parts of the content are optional. A missing one becomes an empty document.
  const html = (text?: string | null) => (
    <HtmlDocument onOpenLink={openLink} source={{html: text ?? ''}} tagsStyles={tagsStyles} />
  );
  return (
    <CustomSafeAreaView hasHeader={false} style={styles.screen} testID="increaseGpNotice">
      <Spinner visible={isOpening} />
      <View style={styles.bar}>
        <AppText fontSize="S20" fontWeight="Bold" role="heading" style={styles.title} textAlign="center">
          {title || t('gp.increaseGpNotice.title')}
        </AppText>
        {isRedesigned && (
          <AppIcon
            accessibilityLabel={t('gp.increaseGpNotice.later')}
            hitSlop={10}
            icon={<Icon name="Close" />}
            onPress={putOff}
            testID="increaseGpCloseButton"
          />
        )}
      </View>
      <ScrollView contentContainerStyle={styles.page}>
        <IncreaseGpPicture />
        {html(content.topContent)}
        {!isRedesigned && <GpSection {...content} />}
        {html(content.bottomContent)}
      </ScrollView>
      <View style={styles.footer}>
        <AppText color={Gray[550]} textAlign="center">
          {t('gp.increaseGpNotice.acknowledgeInfo')}
        </AppText>
        <Buttons hasLater={!isRedesigned} isBusy={isBusy} onAcknowledge={acknowledge} onLater={putOff} />
      </View>
    </CustomSafeAreaView>
  );
};

/**
 * `isBusy` covers both answers: while one is being sent or saved, neither button can be pressed.
 */
type ButtonsProps = {hasLater: boolean; isBusy: boolean; onAcknowledge: () => void; onLater: () => void};

/**
 * Without "Later", the acknowledge button stands alone, because the bar at the top then has the
 * cross for putting off. Both forms give that button the same test id and text.
 */
function Buttons({hasLater, isBusy, onAcknowledge, onLater}: ButtonsProps) {
  const text = t('gp.increaseGpNotice.acknowledge');
  if (!hasLater)
    return <AppButton disabled={isBusy} onPress={onAcknowledge} testID="increaseGpSaveButton" text={text} />;
  return (
    <ButtonGroup
      disabledLeft={isBusy}
      disabledRight={isBusy}
      onPressLeft={onLater}
      onPressRight={onAcknowledge}
      testIDLeft="increaseGpLaterButton"
      testIDRight="increaseGpSaveButton"
      textLeft={t('gp.increaseGpNotice.later')}
      textRight={text}
    />
  );
}

/**
 * Keeps the bar, the content and the footer in one centred column, at most 600 wide on large
 * screens. The background still fills the whole screen.
 */
const column = {alignSelf: 'center', width: '100%', maxWidth: 600} as const;
const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  bar: {...column, flexDirection: 'row', alignItems: 'center', gap: Space.S8, padding: Space.S16},
  title: {flex: 1},
  page: {...column, gap: Space.S16, paddingHorizontal: Space.S16, paddingBottom: Space.S16},
  footer: {...column, gap: Space.S8, padding: Space.S16},
});

export default IncreaseGpNotice;

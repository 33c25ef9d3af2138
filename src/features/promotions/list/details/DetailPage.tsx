/*
 * Lays out the detail page of a promotion: a scrolling part with the cover picture, the title, an
 * optional description and the caller's children, then an optional footer below it. The page keeps
 * no state; its content comes in through props, and only the close button acts by itself, by
 * leaving the screen.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Gray, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

import {DisplayPromotionImage, type PromotionLook} from '../components/DisplayPromotionImage';

/** The picture at the top, with a close button, since the page has no header. */
function PromotionCover(cover: PromotionLook) {
  const leave = useLeaveScreen();
  return (
    <View>
      <DisplayPromotionImage {...cover} isCover />
      <TouchableOpacity
        accessibilityLabel={t('common.close')}
        hitSlop={8}
        onPress={leave}
        style={styles.close}
        testID="promotion_closeButton"
      >
        <Icon name="Close" color={Gray.white} />
      </TouchableOpacity>
    </View>
  );
}

/**
 * Sets only a height, so the width has to come from a parent that stretches its children.
 */
export const Divider = () => <View style={styles.divider} />;

type Props = {
  cover: PromotionLook;
  title?: string | null;
  /**
   * An empty string counts as no description. `Boolean()` keeps a bare `''` from becoming a child
   * of the `View`, where React Native allows no text.
   */
  description?: string | null;
  /** Stays at the bottom while the page scrolls. */
  footer?: ReactNode;
  children?: ReactNode;
};

/**
 * Without a `footer`, the divider above it goes too. An element counts as a footer even if it
 * renders nothing, so leave the prop out to avoid an empty bar.
 */
export const DetailPage = ({cover, title, description, footer, children}: Props) => (
  <CustomSafeAreaView style={styles.page}>
    <ScrollView bounces={false}>
      <PromotionCover {...cover} />
      <View style={styles.content}>
        <AppText fontSize="S20" fontWeight="Bold" role="heading" testID="promotionInfo_title">
          {title}
        </AppText>
        {Boolean(description) && (
          <AppText color={Gray[550]} testID="promotionInfo_description">
            {description}
          </AppText>
        )}
        {children}
      </View>
    </ScrollView>
    {footer && (
      <>
        <Divider />
        <View style={styles.footer}>{footer}</View>
      </>
    )}
  </CustomSafeAreaView>
);

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  // A dark background, since the icon is white, and the photo may be, too.
  close: {
    position: 'absolute',
    top: Space.S32,
    left: 0,
    margin: Space.S16,
    padding: Space.S4,
    borderRadius: Space.S16,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  content: {...Column.List, gap: Space.S12, padding: Space.S16},
  divider: {height: 0.5, backgroundColor: Gray[300]},
  footer: {flexDirection: 'row', gap: Space.S8, padding: Space.S16},
});

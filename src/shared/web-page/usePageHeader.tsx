import * as v from '@badrap/valita';
import {type ParamListBase, useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {useEffectEvent, useLayoutEffect, useState} from 'react';

import {BackArrow} from '@/ui/BackArrow';
import {HeaderTitle} from '@/ui/HeaderTitle';
import {Space} from '@/ui/tokens';

import {HeaderCloseButton} from './HeaderCloseButton';
import {type CustomButton, customButton, HeaderCustomButton} from './HeaderCustomButton';
import {type MessageHandlers, withPayload} from './messageHandlers';
import {MESSAGE} from './messages';
import {usePageTitle} from './usePageTitle';

type Options = {
  shownUrl: string;
  /** The route's title by default. The page can change it. */
  title?: string;
  hasCloseButton: boolean;
  /** The user can go back in the page. Then no swipe closes the screen. */
  canGoBack: boolean;
  onBack: () => void;
  /** Replaces `onBack`. Then the page can't hide the arrow. `null` hides the arrow. */
  onPressArrow?: (() => void) | null;
  onClose: () => void;
  /** The page may replace the close button by its own. */
  allowsCustomButton: boolean;
  onNavigate: (url: string) => void;
};

/**
 * Payload of `CHANGE_TITLE`. If `backButton` or `closeButton` is absent, this button stays as it is. But without
 * `title`, the title becomes empty, and without `customRightButton`, this button disappears.
 */
const headerChange = v.object({
  title: v.string().optional(() => ''),
  backButton: v.boolean().nullable().optional(),
  closeButton: v.boolean().nullable().optional(),
  customRightButton: customButton.nullable().optional(),
});

/** Controls the header of a screen with a web page. `headerHandlers`: messages by which the page changes it. */
export function usePageHeader({
  shownUrl,
  title: firstTitle,
  canGoBack,
  onPressArrow,
  allowsCustomButton,
  ...options
}: Options): {title?: string; headerHandlers: MessageHandlers} {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const [wantedTitle, setWantedTitle] = useState(firstTitle);
  const {isUnknownSite, title} = usePageTitle(shownUrl, wantedTitle);
  const [isBackButtonWanted, setIsBackButtonWanted] = useState(true);
  const [hasCloseButton, setHasCloseButton] = useState(options.hasCloseButton);
  const [customRightButton, setCustomRightButton] = useState<CustomButton | null>();
  const [isHeaderWanted, setIsHeaderWanted] = useState(true);
  const doesScreenControlArrow = onPressArrow !== undefined;
  const doesScreenHideArrow = onPressArrow === null;
  // The platform's pages can hide the header or its arrow, but pages of unknown sites can't.
  const isVisible = isHeaderWanted || isUnknownSite;
  const showsArrow = () => {
    // On an unknown site, the user needs the arrow to get back to the platform's page.
    if (doesScreenHideArrow) return isUnknownSite && canGoBack;
    return doesScreenControlArrow || isBackButtonWanted || isUnknownSite;
  };
  const hasBackButton = showsArrow();
  const onBack = useEffectEvent(onPressArrow ?? options.onBack);
  const onClose = useEffectEvent(options.onClose);
  const onNavigate = useEffectEvent(options.onNavigate);
  const pageButton = allowsCustomButton ? customRightButton : undefined;

  useLayoutEffect(() => {
    const backButton = <BackArrow onPress={() => onBack()} testID="header_back_button" />;
    const closeButton = <HeaderCloseButton onPress={() => onClose()} testID="header_close_button" />;
    const otherButton = pageButton && (
      <HeaderCustomButton {...pageButton} onWebviewNavigate={address => onNavigate(address)} />
    );
    navigation.setOptions({
      headerShown: isVisible,
      headerTitle: ({children, tintColor}) => (
        <HeaderTitle marginLeft={hasBackButton ? -Space.S12 : 0} tintColor={tintColor} title={title ?? children} />
      ),
      headerTitleAlign: hasBackButton ? 'left' : 'center',
      headerLeft: () => (hasBackButton ? backButton : null),
      headerRight: () => (hasCloseButton ? closeButton : otherButton),
      gestureEnabled: !canGoBack && !doesScreenControlArrow,
    });
  }, [navigation, title, isVisible, hasBackButton, hasCloseButton, pageButton, canGoBack, doesScreenControlArrow]);

  const headerHandlers = {
    [MESSAGE.CHANGE_TITLE]: withPayload(headerChange, ({title, backButton, closeButton, customRightButton}) => {
      setWantedTitle(title);
      setIsBackButtonWanted(before => backButton ?? before);
      setHasCloseButton(before => closeButton ?? before);
      setCustomRightButton(customRightButton);
    }),
    [MESSAGE.SET_HEADER_VISIBLE]: withPayload(v.boolean(), isVisible => setIsHeaderWanted(isVisible)),
  };
  return {title, headerHandlers};
}

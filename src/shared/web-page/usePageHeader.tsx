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
  /** The address of the page shown. */
  shownUrl: string;
  /** The first title. Without it, the route's title shows until the page sends one. */
  title?: string;
  hasCloseButton: boolean;
  /** True if the user can go back within the page. Then the swipe that closes the screen is off. */
  canGoBack: boolean;
  onBack: () => void;
  /** Replaces `onBack`. The page can't hide the arrow then. `null` hides the arrow. */
  wayBack?: (() => void) | null;
  onClose: () => void;
  /** The page may show a button of its own in place of the close button. */
  allowsCustomButton: boolean;
  onNavigate: (url: string) => void;
};

/** Payload of `CHANGE_TITLE`. An absent button stays as it is. */
const headerChange = v.object({
  title: v.string().optional(() => ''),
  backButton: v.boolean().nullable().optional(),
  closeButton: v.boolean().nullable().optional(),
  customRightButton: customButton.nullable().optional(),
});

/** Controls the header of a screen with a web page. Returns the title, and the handlers by which the page changes the header. */
export function usePageHeader({
  shownUrl,
  title: firstTitle,
  canGoBack,
  wayBack,
  allowsCustomButton,
  ...options
}: Options): {title?: string; headerHandlers: MessageHandlers} {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const [ownTitle, setTitle] = useState(firstTitle);
  const {isUnknownSite, title} = usePageTitle(shownUrl, ownTitle);
  const [isBackButtonWanted, setIsBackButtonWanted] = useState(true);
  const [hasCloseButton, setHasCloseButton] = useState(options.hasCloseButton);
  const [customRightButton, setCustomRightButton] = useState<CustomButton | null>();
  const [isHeaderWanted, setIsHeaderWanted] = useState(true);
  const doesScreenControlArrow = wayBack !== undefined;
  // A page of the platform can hide the header or its back arrow. A page of an unknown site can't.
  const isVisible = isHeaderWanted || isUnknownSite;
  const showsArrow = () => {
    if (wayBack) return true;
    // The user can't leave the screen here, but can go back from an unknown site to the page before.
    if (wayBack === null) return isUnknownSite && canGoBack;
    return isBackButtonWanted || isUnknownSite;
  };
  const hasBackButton = showsArrow();
  const onBack = useEffectEvent(wayBack ?? options.onBack);
  const onClose = useEffectEvent(options.onClose);
  const onNavigate = useEffectEvent(options.onNavigate);
  const ownButton = allowsCustomButton ? customRightButton : undefined;

  useLayoutEffect(() => {
    const backButton = <BackArrow onPress={() => onBack()} testID="header_back_button" />;
    const closeButton = <HeaderCloseButton onPress={() => onClose()} testID="header_close_button" />;
    const otherButton = ownButton && (
      <HeaderCustomButton {...ownButton} onWebviewNavigate={address => onNavigate(address)} />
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
  }, [navigation, title, isVisible, hasBackButton, hasCloseButton, ownButton, canGoBack, doesScreenControlArrow]);

  const headerHandlers = {
    [MESSAGE.CHANGE_TITLE]: withPayload(headerChange, ({title, backButton, closeButton, customRightButton}) => {
      setTitle(title);
      setIsBackButtonWanted(before => backButton ?? before);
      setHasCloseButton(before => closeButton ?? before);
      setCustomRightButton(customRightButton);
    }),
    [MESSAGE.SET_HEADER_VISIBLE]: withPayload(v.boolean(), isVisible => setIsHeaderWanted(isVisible)),
  };
  return {title, headerHandlers};
}

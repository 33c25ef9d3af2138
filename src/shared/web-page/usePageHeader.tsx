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
  /** Without one the route's own stands there until the page names itself. */
  title?: string;
  hasCloseButton: boolean;
  /** Then a swipe goes back in the page, and not to the screen before. */
  canGoBack: boolean;
  onBack: () => void;
  /** What the arrow does on a screen that says so itself, whatever the page says. `null`: there is none. */
  wayBack?: (() => void) | null;
  onClose: () => void;
  /** Whether the page may put a button of its own where the close button is missing. */
  allowsCustomButton: boolean;
  onNavigate: (url: string) => void;
};

const change = v.object({
  title: v.string().optional(() => ''),
  backButton: v.boolean().nullable().optional(),
  closeButton: v.boolean().nullable().optional(),
  customRightButton: customButton.nullable().optional(),
});

/** The header of the screen around a web page. Gives its title, and the reactions by which the page changes it. */
export function usePageHeader({
  shownUrl,
  title: firstTitle,
  canGoBack,
  wayBack,
  allowsCustomButton,
  ...options
}: Options): {title?: string; headerReactions: MessageHandlers} {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const [ownTitle, setTitle] = useState(firstTitle);
  const {isStrange, title} = usePageTitle(shownUrl, ownTitle);
  const [keepsBackButton, setHasBackButton] = useState(true);
  const [hasCloseButton, setHasCloseButton] = useState(options.hasCloseButton);
  const [customRightButton, setCustomRightButton] = useState<CustomButton | null>();
  const [keepsHeader, setIsVisible] = useState(true);
  const isOwnWay = wayBack !== undefined;
  // What has been taken away from one of our pages is back when it leads on to a stranger's. Where the screen has no way
  // back, only one in the page is left.
  const hasBackButton =
    (isOwnWay ? wayBack !== null : keepsBackButton) || (isStrange && (wayBack !== null || canGoBack));
  const isVisible = keepsHeader || isStrange;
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
      gestureEnabled: !canGoBack && !isOwnWay,
    });
  }, [navigation, title, isVisible, hasBackButton, hasCloseButton, ownButton, canGoBack, isOwnWay]);

  const headerReactions = {
    [MESSAGE.CHANGE_TITLE]: withPayload(change, ({title, backButton, closeButton, customRightButton}) => {
      setTitle(title);
      setHasBackButton(before => backButton ?? before);
      setHasCloseButton(before => closeButton ?? before);
      setCustomRightButton(customRightButton);
    }),
    [MESSAGE.SET_HEADER_VISIBLE]: withPayload(v.boolean(), isVisible => setIsVisible(isVisible)),
  };
  return {title, headerReactions};
}

import {useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {getCurrentRoute, goBack, navigate} from '@/base/navigate';
import {useEnabledFetchoIntroBottomSheet} from '@/features/menu/list/selfPickupIntro';
import {t} from '@/i18n/i18n';
import {useExpatTranslationReddotByKey} from '@/shared/shop/expatTranslation';
import {useIsTestMode} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {isMart} from '@/store/mart';
import {actionsChain} from '@/store/operations/chain';
import {actionsPopup} from '@/store/operations/popup';
import {PopupName} from '@/store/state/popup';
import {useRestaurant} from '@/store/useRestaurant';
import {RedDot} from '@/ui/RedDot';
import type {LabelledTabItemProps} from '@/ui/tabRoutes';
import {Space} from '@/ui/tokens';

import {AddMoreMenuPopup, NoAvailableMenuPopup} from './MenuPopups';
import {TabItem} from './TabItem';

/** Opens the menu. If the shop sells nothing, asks staff to add an item. */
export function MenuTab({item, label, color, isActive, onPress}: LabelledTabItemProps) {
  const dispatch = useAppDispatch();
  const business = useRestaurant();
  const isTestMode = useIsTestMode();
  const itemCount = useAppSelector(({menuStatistics}) => menuStatistics.value?.numberOfMenuItems ?? 0);
  const {shouldShow: hasTranslationDot, update: removeTranslationDot} =
    useExpatTranslationReddotByKey('expatTranslationMenuTab');
  const isSelfPickupIntroDue = useEnabledFetchoIntroBottomSheet();
  const [isAskingForItem, setIsAskingForItem] = useState(false);
  const [isAskingToSwitchOn, setIsAskingToSwitchOn] = useState(false);

  const isMenuApproved = Boolean(business?.menuApproved || isTestMode);
  const isMenuInPos = business?.mxEnabled === true;

  const referToPos = () => dispatch(actionsPopup.showPopupFromAction(PopupName.manageMenuOnPosManagerModal));

  /** Asks staff to add an item if the reloaded shop has nothing to sell. */
  const checkMenu = async () => {
    if (!business || typeof business.menuAvailable !== 'boolean' || !isMenuApproved) return;
    const [fresh] = await execPromise(dispatch(actionsChain.getBusinessById(business.businessInformation.id)));
    // If the request fails, use the last known record: a shop that sells something must not be asked.
    const {menuAvailable} = fresh ?? business;
    // Don't ask if staff have opened another screen meanwhile, such as an order.
    if (getCurrentRoute() === item && menuAvailable === false) setIsAskingForItem(true);
  };

  const press = () => {
    if (isMenuInPos) referToPos();
    else {
      onPress(item, isActive);
      void checkMenu();
    }
    removeTranslationDot();
  };

  const createMenu = () => {
    if (isMenuInPos) {
      referToPos();
      return;
    }
    setIsAskingForItem(false);
    navigate('editMenu', {title: t(isMart() ? 'martMenu.editMenuTitle' : 'menu.add_menu')});
  };

  const postpone = () => {
    setIsAskingForItem(false);
    // The menu may have moved to the cash register since the press. Then leave the menu.
    if (isMenuInPos) goBack();
    else if (itemCount > 0) setIsAskingToSwitchOn(true);
  };

  return (
    <>
      <TabItem
        name={item}
        label={label}
        color={color}
        isActive={isActive}
        onPress={press}
        hasWarning={isMenuApproved && business?.menuAvailable === false}
        iconMark={(hasTranslationDot || isSelfPickupIntroDue) && <RedDot style={{right: -Space.S4}} />}
      />
      <AddMoreMenuPopup visible={isAskingForItem} onCreateMenu={createMenu} onCancel={postpone} />
      <NoAvailableMenuPopup visible={isAskingToSwitchOn} onClose={() => setIsAskingToSwitchOn(false)} />
    </>
  );
}

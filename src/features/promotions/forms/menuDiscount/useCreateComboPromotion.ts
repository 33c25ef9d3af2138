/*
 * Saves what staff entered in the promotion forms, as a discount on an existing item or as a new
 * combo item. Both functions read the form from the store, build a request from it and the given
 * terms, and wait for the creation. Only after a success do they track the event and go back to
 * the list, on the tab that fits the start date. They do nothing if no item is chosen.
 */
import {useId} from 'react';

import {execPromise} from '@/base/execPromise';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {PromotionType} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {promotionTabOf} from '@/shared/promotions/promotionTabOf';
import {actionsComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import {getStore} from '@/store/current';
import {useRestaurant} from '@/store/useRestaurant';
import {getPromotionLinkParams} from '../../getPromotionLinkParams';
import {useBackToList} from '../components/useBackToList';
import {makeItemWithDiscount} from '../makeItemWithDiscount';
import {makeMenuDiscount} from './makeMenuDiscount';
import {comboRequest, type DiscountTerms, menuDiscountRequest} from './requests';

const trackCreation = (details: Record<string, unknown> | undefined) =>
  customTrackEvent({ec: 'createPromotionFinish', ea: EVENT_ACTION.click, el: 'promotion', c: details});

/**
 * Returns functions that create a discount on a menu item, or a combo, and then open the promotion list. If the
 * creation fails, the user has seen the failure, and the form stays open.
 */
export function useCreateComboPromotion() {
  const {dispatch, getState} = getStore();
  // Stays the same while the form is mounted, so a retry counts as the same creation. A form that
  // is opened anew gets another ID.
  const formId = useId();
  const backToList = useBackToList();
  const shop = useRestaurant();

  const createSMPPromotion = async (terms: DiscountTerms) => {
    // Reads the store at the moment of saving. This snapshot is also used after the wait, so the
    // tab follows the submitted start date even if the form has been reset meanwhile.
    const form = getState().ui.smpPromotionFormPage;
    if (!shop || !form.menu) return;
    const request = menuDiscountRequest(form, form.menu, terms);
    const [created] = await execPromise(dispatch(makeMenuDiscount(formId, request, shop)));
    if (!created) return;

    const link = getPromotionLinkParams();
    const {discountType, id: smpId, menuItemId, discountAmount: discountValue} = created;
    // Without link parameters the event is still sent, but without details.
    trackCreation(link && {...link, discountType, smpId, menuItemId, discountValue});
    backToList({promotionType: PromotionType.SMP, tab: promotionTabOf(form.startDate, terms.enable)});
  };

  const createComboPromotion = async (terms: DiscountTerms) => {
    // The combo state is kept as an object to compare by identity after the wait.
    const {smpPromotionFormPage: form, comboPromotionPage: combo} = getState().ui;
    if (!form.menu) return;
    const {restaurantId} = form.menu;
    const request = comboRequest(form, form.menu, combo, terms);
    const create = () => dispatch(actionsPromotion.createComboPromotion(restaurantId, request));
    const [, failure] = await execPromise(dispatch(makeItemWithDiscount(formId, restaurantId, request, create)));
    if (failure) return;

    trackCreation(getPromotionLinkParams());
    customTrackEvent({ec: `create${request.partnerName}ProFinish`, ea: EVENT_ACTION.click, el: 'comboPromotion'});
    // Don't reset another combo that staff have begun meanwhile.
    if (getState().ui.comboPromotionPage === combo) dispatch(actionsComboPromotionPage.resetComboPromotionPage());
    backToList({promotionType: PromotionType.SMP, tab: promotionTabOf(form.startDate, terms.enable)});
  };

  return {createSMPPromotion, createComboPromotion};
}

import type {OnProgress} from '@/services/api/rest';
import {isNotFound} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  GetCrmSettingQueryVariables,
  UpdateCrmFeaturedFieldsFragment,
  UpdateCrmFeaturedInput,
  UpdateCrmSettingInput,
} from '@/services/graphql/types.generated';
import type {Business} from '@/store/business';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {actionsImage, imageForm, type SentPhoto} from '@/store/operations/image';
import {readForUpdate, saveMergedChanges} from '@/store/operations/newestRecord';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {type CrmSetting, eventCrm} from '../state/crm';
import {crmMembers} from './members';
import {whileCrmBusy} from './whileCrmBusy';

// A shop's reward card collects points for a customer, the *member*. The server calls the card "CRM setting".
// `restaurantId` is the shop's public id, except in `uploadImage`.

/** Returns the reward card without storing it. Undefined if the shop has none. */
const requestCard = async (variables: GetCrmSettingQueryVariables): Promise<CrmSetting | undefined> => {
  try {
    return (await getGraphqlSdk().getCRMSetting(variables)).my.crmSetting ?? undefined;
  } catch (error) {
    if (isNotFound(error)) return undefined;
    throw error;
  }
};

/** Like `requestCard`, for the signed-in user. */
const readCard =
  (restaurantId: string): AppThunk<Promise<CrmSetting | undefined>> =>
  (_dispatch, getState) =>
    requestCard({userId: requireUserId(getState(), 'User id not found'), restaurantId});

type Amounts = Partial<Pick<CrmSetting, 'bahtToPointRatio' | 'welcomeBonus'>>;

const noCard: Amounts = {};

/** The server needs all fields, since it resets missing ones. */
const toInput = (restaurantId: string, {bahtToPointRatio, welcomeBonus, cover}: CrmSetting): UpdateCrmSettingInput => ({
  bahtToPointRatio,
  welcomeBonus,
  coverId: cover?.id,
  restaurantId,
});

/** Loads the shop's reward card into the store. */
export const loadCrmSetting =
  (restaurantId: string): AppThunk<Promise<CrmSetting | undefined>> =>
  (dispatch, getState) =>
    dispatch(actionsCRM.getCRMSetting({userId: requireUserId(getState(), 'User id not found'), restaurantId}));

export const actionsCRM = {
  ...crmMembers,

  /**
   * Loads the reward card into the store, and returns it. If the shop has no card, returns undefined. The store then
   * keeps its old card, unless `refresh` is true.
   */
  getCRMSetting:
    (variables: GetCrmSettingQueryVariables, refresh = false): AppThunk<Promise<CrmSetting | undefined>> =>
    dispatch =>
      dispatch(
        whileCrmBusy(async () => {
          const setting = await failIfShopChanges(() => requestCard(variables));
          if (refresh && !setting) dispatch(eventCrm.refreshSetting());
          dispatch(eventCrm.setCrmSetting(setting));
          return setting;
        }),
      ),

  updateCRMSetting:
    (input: UpdateCrmSettingInput): AppThunk<Promise<CrmSetting>> =>
    (dispatch, getState) =>
      dispatch(
        whileCrmBusy(async () => {
          const changed = required((await getGraphqlSdk().crmSettingUpdate({in: input})).crmSettingUpdate);
          const {crm, restaurant} = getState();
          const setting = {...crm.value.setting, ...changed};
          // The managed shop may have changed since the form was opened.
          const managed = restaurant.value?.businessInformation;
          if (!managed || managed.publicId === input.restaurantId) dispatch(eventCrm.setCrmSetting(setting));
          return setting;
        }),
      ),

  /**
   * Saves a changed amount of the card. `formId`: the form's `useId()`. `openedCard`: the card when the form was
   * opened.
   */
  saveAmount:
    (formId: string, restaurantId: string, openedCard: CrmSetting, amount: Amounts): AppThunk<Promise<CrmSetting>> =>
    async dispatch => {
      const changedFields = Object.keys(amount) as (keyof Amounts)[];
      const save = saveMergedChanges({
        formId,
        read: readCard(restaurantId),
        opened: openedCard,
        edited: amount,
        // Only contains the amount that this form changes. The card's other amount has a form of its own.
        toRequest: (setting): Amounts => Object.fromEntries(changedFields.map(name => [name, setting[name]])),
        send: (changed, newestCard) => actionsCRM.updateCRMSetting({...toInput(restaurantId, newestCard), ...changed}),
        reload: () => loadCrmSetting(restaurantId),
      });
      return dispatch(save);
    },

  /** Sets up the card. If a colleague has done so meanwhile, warns staff before they overwrite it. */
  setUp:
    (formId: string, input: UpdateCrmSettingInput): AppThunk<Promise<CrmSetting>> =>
    async dispatch => {
      const {bahtToPointRatio, welcomeBonus} = input;
      const restaurantId = String(input.restaurantId);
      const save = saveMergedChanges({
        formId,
        // The shop had no card when the form was opened. If the server has a card with other amounts by now, the first
        // save only shows an alert, and the next save overwrites that card.
        opened: noCard,
        read: async () => (await dispatch(readCard(restaurantId))) ?? noCard,
        edited: {bahtToPointRatio: Number(bahtToPointRatio), welcomeBonus},
        toRequest: (card): Amounts => ({bahtToPointRatio: card.bahtToPointRatio, welcomeBonus: card.welcomeBonus}),
        send: () => actionsCRM.updateCRMSetting(input),
        reload: () => loadCrmSetting(restaurantId),
      });
      return dispatch(save);
    },

  /** Changes the picture of the card. `coverId`: the id of an uploaded photo. */
  changeCover:
    (restaurantId: string, coverId: UpdateCrmSettingInput['coverId']): AppThunk<Promise<CrmSetting>> =>
    async dispatch => {
      const newestCard = await dispatch(readForUpdate(readCard(restaurantId)));
      return dispatch(actionsCRM.updateCRMSetting({...toInput(restaurantId, newestCard), coverId}));
    },

  /** Switches the reward card on or off. Load it again afterwards to update the store. */
  updateCRMFeatured: (input: UpdateCrmFeaturedInput): AppThunk<Promise<UpdateCrmFeaturedFieldsFragment>> =>
    whileCrmBusy(async () => required((await getGraphqlSdk().crmFeaturedUpdate({in: input})).crmFeaturedUpdate)),

  /** Uploads a picture for the card. Save its `id` with `changeCover`. */
  uploadImage:
    (uri: string, type: string, onProgress?: OnProgress, forShop?: Business): AppThunk<Promise<SentPhoto>> =>
    async (dispatch, getState) => {
      const shop = forShop ?? getState().restaurant.value;
      const restaurantId = String(shop?.businessInformation?.id);
      const form = await imageForm(uri, {type, description: 'crm upload image', restaurantId});
      return dispatch(actionsImage.uploadImage(form, onProgress));
    },
};

import {useAppSelector} from './hooks';

/** The business being managed. */
export const useRestaurant = () => useAppSelector(state => state.restaurant.value);

export const useRestaurantId = () => useRestaurant()?.businessInformation?.id;

/** The route name of the screen on top; nothing before the first one. */
export const useCurrentScreen = () => useAppSelector(state => state.navigationStore.currentScreen);

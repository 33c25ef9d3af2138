import {useEffect, useRef} from 'react';

import {execPromise} from '@/base/execPromise';
import type {Coordinate} from '@/device/position/types';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {getStore} from '@/store/current';
import {selectUserId} from '@/store/selectUserId';
import {regionName} from './contactForm';
import {useContactForm} from './useContactForm';

/** Moves the pin in the form, and fills in the region of the new place. */
export function usePin() {
  const [, change] = useContactForm();
  /** The newest place. Undefined after the form has closed. Responses for other places are stale, and are dropped. */
  const latestPlace = useRef<Coordinate>(undefined);
  const runningMove = useRef<Promise<void>>(undefined);
  const isMoved = useRef(false);
  useEffect(
    () => () => {
      latestPlace.current = undefined;
    },
    [],
  );

  const placePin = async (place: Coordinate) => {
    const {getState} = getStore();
    const userId = selectUserId(getState());
    if (!userId || !place.latitude || !place.longitude) return;
    latestPlace.current = place;
    const [response] = await execPromise(getGraphqlSdk().getRegionAddress({userId, in: place}));
    if (latestPlace.current !== place) return;
    const region = response?.my?.regionAddress;
    const {subDistrict, district, city, zip} = getState().ui.editContactPage;
    change({
      coordinate: {value: place},
      subDistrict: {value: regionName(region?.subDistrict) || subDistrict.value},
      district: {value: regionName(region?.district) || district.value},
      city: {value: regionName(region?.city) || city.value},
      zip: {value: region?.zipCode || zip.value},
    });
    isMoved.current = true;
  };
  return {
    movePin(place: Coordinate) {
      runningMove.current = placePin(place);
    },
    /** Waits until the region of the pin's new place is in the form. */
    async waitForRegion() {
      await runningMove.current;
    },
    hasMoved: () => isMoved.current,
  };
}

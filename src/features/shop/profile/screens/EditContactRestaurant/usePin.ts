import {useEffect, useRef} from 'react';

import {execPromise} from '@/base/execPromise';
import type {Coordinate} from '@/device/position/types';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {getStore} from '@/store/current';
import {selectUserId} from '@/store/selectUserId';
import {regionName} from './contactForm';
import {useContactForm} from './useContactForm';

/** Moves the pin of the form, and with it the region that it stands in. */
export function usePin() {
  const [, change] = useContactForm();
  /** The place that was picked last, until the form closes: answers for others come too late. */
  const latestPlace = useRef<Coordinate>(undefined);
  const lookup = useRef<Promise<void>>(undefined);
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
      lookup.current = placePin(place);
    },
    /** Waits for the region of a place that was just picked. Tells whether the pin has moved. */
    async waitForRegion() {
      await lookup.current;
      return isMoved.current;
    },
  };
}

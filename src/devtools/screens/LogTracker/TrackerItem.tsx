/*
 * Shows a tracked event as a card that opens and closes on a press. Closed, it shows the category
 * alone. Open, it adds the event's fields, whether it is tracked to AppsFlyer, and the parameter
 * objects as JSON. The details are mounted while the card is open, so the JSON of closed cards is
 * never built.
 */
import {type ReactNode, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import type {LogTracker as TrackedEvent} from '@/services/api/state/debug';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Green, Radius, Red, Space} from '@/ui/tokens';

/** An event. A press shows its details. */
export function TrackerItem({event}: {event: TrackedEvent}) {
  // Each card keeps its own state, so several can be open at the same time.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <TouchableOpacity activeOpacity={0.2} aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.card}>
      <View style={styles.title}>
        <AppText fontWeight="Bold" style={styles.name}>
          {event.data.ec}
        </AppText>
        <Icon name={isOpen ? 'UpArrow' : 'DownArrow'} width={14} height={14} />
      </View>
      {isOpen && <Details event={event} />}
    </TouchableOpacity>
  );
}

/**
 * `JSON.stringify` returns undefined for undefined, which the first branch turns into an empty
 * text. Null still appears as "null".
 */
const toText = (value: unknown) => (value === undefined ? '' : JSON.stringify(value, null, 2));

/**
 * The labels stay even when a field is missing, so an absent action or value shows up as an empty
 * line. The three JSON parts behave differently and vanish when they have nothing to show.
 */
function Details({event}: {event: TrackedEvent}) {
  const {data, params, appsFlyerParams, option, isTrackToAppsFlyer} = event;
  return (
    <View style={styles.details}>
      <Part title="Event">
        <AppText>Event Category: {data.ec}</AppText>
        <AppText>Event Action: {data.ea}</AppText>
        <AppText>Event Label: {data.el}</AppText>
        <AppText>Event Value: {data.ev}</AppText>
        <AppText>Event Custom: {toText(data.c)}</AppText>
        <AppText>Screen Name: {data.cd}</AppText>
      </Part>
      <Part title="Tracking to appsflyer">
        <AppText color={isTrackToAppsFlyer ? Green[600] : Red[600]}>{String(isTrackToAppsFlyer)}</AppText>
      </Part>
      <JsonPart title="Params" value={params} />
      <JsonPart title="AppsFlyer Params" value={appsFlyerParams} />
      <JsonPart title="Options" value={option} />
    </View>
  );
}

/**
 * Indents its children under a bold title, for both the plain fields and the JSON parts.
 */
const Part = ({title, children}: {title: string; children: ReactNode}) => (
  <View>
    <AppText fontWeight="Bold">{title}</AppText>
    <View style={styles.indented}>{children}</View>
  </View>
);

/**
 * An undefined value becomes `{}` through the default, and is then treated like an empty object:
 * the comparison gives false, which React draws as nothing. `{a: 1}` has one key, so its title and
 * JSON appear.
 */
const JsonPart = ({title, value = {}}: {title: string; value?: object}) =>
  Object.keys(value).length > 0 && (
    <Part title={title}>
      <AppText>
        {title}: {toText(value)}
      </AppText>
    </Part>
  );

const styles = StyleSheet.create({
  card: {padding: Space.S12, borderWidth: 1, borderColor: Gray[100], borderRadius: Radius.R8},
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  name: {flex: 1},
  details: {gap: Space.S8, marginTop: Space.S8, paddingTop: Space.S8, borderTopWidth: 1, borderTopColor: Gray[100]},
  indented: {paddingLeft: Space.S12},
});

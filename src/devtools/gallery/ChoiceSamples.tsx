/*
 * Shows tabs, check boxes, radio buttons and switches that share just two states. The tabs and the
 * radio buttons both set `choice`, and the check boxes and switches both set `isOn`, so a press on
 * one widget also shows how the others change.
 */
import {useState} from 'react';

import {CheckBox} from '@/ui/CheckBox';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {Radio} from '@/ui/Radio';
import {SwitchRow} from '@/ui/SwitchRow';
import {Tabs} from '@/ui/Tabs';

import {Row} from './Section';

/**
 * Each name serves as value, label and React key at once, so the names must differ.
 */
const dishes = ['กุ้ง', 'ปู่', 'หมู'];

export function ChoiceSamples() {
  const [isOn, setIsOn] = useState(true);
  // Must be one of `dishes`, or no tab and no radio button would start as selected.
  const [choice, setChoice] = useState('กุ้ง');
  const turn = () => setIsOn(!isOn);
  return (
    <>
      <Tabs
        onSelect={setChoice}
        selected={choice}
        tabs={dishes.map(name => ({value: name, text: name}))}
        testID="gallery"
      />
      <Row>
        <CheckBox active={isOn} description="ที่อยู่ ญี่ปุ่น" onActive={turn} text="Check box" />
        <CheckBox active={isOn} isSubtract onActive={turn} text="Some of them" />
        <CheckBox active disable text="Disabled" />
        <CheckBox disable text="Disabled" />
      </Row>
      <Row>
        {dishes.map(name => (
          <Radio key={name} active={choice === name} onActive={() => setChoice(name)} text={name} />
        ))}
        <Radio disabled onActive={() => {}} text="Disabled" />
      </Row>
      <Row>
        <CustomSwitch accessibilityLabel="Switch" onValueChange={setIsOn} value={isOn} />
        <CustomSwitch accessibilityLabel="Disabled switch" disabled value={isOn} />
      </Row>
      <SwitchRow description="ที่อยู่ ญี่ปุ่น" isHeading onValueChange={setIsOn} title="Begins a part of a form" value={isOn} />
      <SwitchRow description="ที่อยู่ ญี่ปุ่น" onValueChange={setIsOn} title="Switch with what it is for" value={isOn} />
    </>
  );
}

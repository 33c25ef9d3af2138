import {useState} from 'react';

import {CheckBox} from '@/ui/CheckBox';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {Radio} from '@/ui/Radio';

import {Row} from './Section';

export function ChoiceSamples() {
  const [isOn, setIsOn] = useState(true);
  const [choice, setChoice] = useState('กุ้ง');
  const turn = () => setIsOn(!isOn);
  return (
    <>
      <Row>
        <CheckBox active={isOn} description="ที่อยู่ ญี่ปุ่น" onActive={turn} text="Check box" />
        <CheckBox active={isOn} isSubtract onActive={turn} text="Some of them" />
        <CheckBox active disable text="Disabled" />
        <CheckBox disable text="Disabled" />
      </Row>
      <Row>
        {['กุ้ง', 'ปู่', 'หมู'].map(name => (
          <Radio key={name} active={choice === name} onActive={() => setChoice(name)} text={name} />
        ))}
        <Radio disabled onActive={() => {}} text="Disabled" />
      </Row>
      <Row>
        <CustomSwitch accessibilityLabel="Switch" onValueChange={setIsOn} value={isOn} />
        <CustomSwitch accessibilityLabel="Disabled switch" disabled value={isOn} />
      </Row>
    </>
  );
}

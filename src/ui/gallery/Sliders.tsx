import { useState } from 'react';
import { MultiSlider } from '../MultiSlider';
import { Text } from '../Text';
import { LormoFonts, Palette } from '../theme';

const hour = (minutes: number) => `${Math.floor(minutes / 60)}`.padStart(2, '0').concat(':00');
const shown = { fontSize: LormoFonts.small, color: Palette.text };

export function Sliders() {
  const [hours, setHours] = useState([360, 1200]);
  const [price, setPrice] = useState([1800]);
  return (
    <>
      <Text style={shown}>{hours.map(hour).join(' – ')}</Text>
      <MultiSlider
        values={hours}
        min={0}
        max={1440}
        step={120}
        labels={['Earliest', 'Latest']}
        valueText={hour}
        onValuesChange={setHours}
      />
      <Text style={shown}>{`Up to ${price[0]} TL`}</Text>
      <MultiSlider values={price} min={900} max={3000} labels={['Highest price']} onValuesChange={setPrice} />
    </>
  );
}

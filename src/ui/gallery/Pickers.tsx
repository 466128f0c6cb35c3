import { useState } from 'react';
import { AutoCompleteModal } from '../AutoCompleteModal';
import { FormInput } from '../FormInput';
import { LormoIcons } from '../LormoIcons';
import { SearchablePicker } from '../SearchablePicker';
import { toSearchSlug } from '../searchSlug';
import { Text } from '../Text';
import { LormoFonts, LormoImages, Palette } from '../theme';

const cities = [
  ['ADA', 'Adana'],
  ['ANK', 'Ankara'],
  ['AYT', 'Antalya'],
  ['GVA', 'Genève'],
  ['IGD', 'Iğdır'],
  ['IST', 'İstanbul'],
  ['IZM', 'İzmir'],
  ['NYC', 'New York'],
  ['GNY', 'Şanlıurfa'],
  ['VAN', 'Van'],
].map(([code = '', name = ''], index) => ({ index, code, name }));

export function Pickers() {
  const [opened, setOpened] = useState<'place' | 'city'>();
  const [typed, setTyped] = useState('');
  const [place, setPlace] = useState('');
  const [city, setCity] = useState<(typeof cities)[number]>();
  const close = () => setOpened(undefined);
  const found = typed
    ? cities.filter(({ name }) => toSearchSlug(name).startsWith(toSearchSlug(typed)))
    : cities.slice(0, 3);
  return (
    <>
      <FormInput description="Place" placeholder="From where?" value={place} onPress={() => setOpened('place')} />
      <AutoCompleteModal
        isVisible={opened === 'place'}
        placeHolder="From where?"
        hint="Latest searches"
        inputText={typed}
        listItems={found.map(({ index, code, name }) => ({ index, code, text: `${name}, Türkiye` }))}
        onTextChanged={setTyped}
        onItemSelected={(index) => {
          setPlace(cities[index]!.name);
          setTyped('');
          close();
        }}
        onCloseListener={close}
      />
      <FormInput
        description="City"
        placeholder="Choose a city"
        value={city?.name ?? ''}
        onPress={() => setOpened('city')}
      />
      <SearchablePicker
        isVisible={opened === 'city'}
        items={cities}
        filterKey="name"
        selectedIndex={city?.index}
        placeHolder="Search a city"
        itemView={({ name }, isSelected) => (
          <>
            <Text style={{ flex: 1, fontSize: LormoFonts.medium, color: Palette.text }}>{name}</Text>
            {isSelected && <LormoIcons name="check" size={LormoImages.small} />}
          </>
        )}
        onItemSelected={(item) => {
          setCity(item);
          close();
        }}
        onCloseListener={close}
      />
    </>
  );
}

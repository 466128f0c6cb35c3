import { useState } from 'react';
import { View } from 'react-native';
import { showAlert } from '@/platform/alert';
import { ButtonWithMultipleIcons } from '../ButtonWithMultipleIcons';
import { CancelApplyButtons } from '../CancelApplyButtons';
import { Checkbox, InlineCheckBox } from '../Checkbox';
import { DrawerMenuGroup, DrawerMenuItem } from '../DrawerMenu';
import { Dropdown } from '../Dropdown';
import { FilterCheckboxRow } from '../filter/FilterCheckboxRow';
import { FilterLegSwitch } from '../filter/FilterLegSwitch';
import { glyphs } from '../glyphs';
import { Html } from '../Html';
import { ImageButton } from '../IconButton';
import { ImageAssets } from '../ImageAssets';
import { ImageTitleHeader } from '../ImageTitleHeader';
import { ImageWithTextButton, ImageWithTextButtonBordered } from '../ImageWithTextButton';
import { infoBoxes } from '../InfoBox';
import { LiveChatButton } from '../LiveChatButton';
import { LormoIcons } from '../LormoIcons';
import { ModalCloseHeader, ModalTitleBar } from '../ModalHeaders';
import { RowWrapper } from '../RowWrapper';
import { ScreenHeader } from '../ScreenHeader';
import * as Seperators from '../Seperators';
import { Stepper } from '../Stepper';
import { Text } from '../Text';
import {
  SubmitButtonBlue,
  SubmitButtonOrange,
  SubmitButtonRed,
  SubmitButtonWhite,
  TextButton,
  TextButtonBordered,
} from '../TextButton';
import { Palette } from '../theme';

const long = 'Uzun bir metin, dar bir ekranda nasıl göründüğünü gösterir: İğdır, Şırnak, Çankırı';
const nothing = () => {};

export const Buttons = () => (
  <View style={{ gap: 10 }}>
    <SubmitButtonOrange text="Uçuş ara" onPress={nothing} />
    <SubmitButtonBlue text="Devam et" onPress={nothing} />
    <SubmitButtonWhite text="Vazgeç" onPress={nothing} />
    <SubmitButtonRed text="Hesabımı kapat" onPress={nothing} />
    <SubmitButtonOrange text="Zahlungspflichtig buchen und Bedingungen akzeptieren" onPress={nothing} />
    <TextButton text="Sadece metin" onPress={nothing} />
    <TextButtonBordered text="Çerçeveli metin" onPress={nothing} />
    <ImageWithTextButton text={long} fontIcon={<LormoIcons name="wallet" />} onPress={nothing} />
    <ImageWithTextButtonBordered
      text="Sağda simge"
      imageAtRight
      fontIcon={<LormoIcons name="chevron_right" size={14} />}
    />
    <ButtonWithMultipleIcons buttonText="Güvenli ödeme" leftIconName="secure_on" rightIconName="arrow_right_light" />
    <ImageButton label="Portre" image={ImageAssets.avatar_female} onPress={nothing} />
    <SubmitButtonBlue
      text="Uyarı göster"
      onPress={() => showAlert('Başlık', long, [{ text: 'Vazgeç' }, { text: 'Tamam' }], { cancelable: true })}
    />
  </View>
);

export function Choices() {
  const [checked, setChecked] = useState(true);
  const [count, setCount] = useState(1);
  const [age, setAge] = useState<number>();
  const [way, setWay] = useState('Gidiş');
  const [isDeparture, setDeparture] = useState(true);
  return (
    <View style={{ gap: 10 }}>
      <Checkbox title="Kutu" checked={checked} onPress={() => setChecked(!checked)} auxText="Küçük not" />
      <View role="radiogroup" aria-label="Yön">
        {['Gidiş', 'Gidiş-dönüş'].map((title) => (
          <Checkbox key={title} title={title} checked={way === title} isRadio onPress={() => setWay(title)} />
        ))}
      </View>
      <InlineCheckBox title={long} checked={checked} onPress={() => setChecked(!checked)} />
      <InlineCheckBox
        title={
          <Text>
            <Text role="link" style={{ color: Palette.action }} onPress={nothing}>
              Satış sözleşmesini
            </Text>{' '}
            okudum, kabul ediyorum.
          </Text>
        }
        accessibilityLabel="Satış sözleşmesini okudum, kabul ediyorum."
        checked={checked}
        onPress={() => setChecked(!checked)}
      />
      <FilterLegSwitch dTitle="Kalkış" rTitle="Varış" isDeparture={isDeparture} setTripType={setDeparture} />
      <FilterCheckboxRow
        label2="Aktarmasız"
        price="1039.99 TL"
        isSelected={checked}
        onPress={() => setChecked(!checked)}
      />
      <CancelApplyButtons cancel={nothing} apply={nothing} />
      <Stepper label="Yolcu" value={count} min={0} max={7} onChange={setCount} />
      <Dropdown
        label="Yaş"
        value={age}
        placeholder="Seç"
        options={[1, 2, 3].map((value) => ({ value, text: `${value}` }))}
        onChange={(value) => setAge(Number(value))}
      />
    </View>
  );
}

export const Bars = () => (
  <View style={{ gap: 10 }}>
    <ScreenHeader titleKey="UserTravels" />
    <ScreenHeader title={long} />
    <ModalCloseHeader titleKey="MasterContact" />
    <ModalCloseHeader wrapperStyle={{ backgroundColor: Palette.card }} iconStyle={{ color: Palette.muted }} />
    <ModalTitleBar title={long} onPress={nothing} />
    <ImageTitleHeader imageSource="wallet" title="Ücret bilgisi" extra="1.250 TL" />
    <RowWrapper>
      <Text>Satır</Text>
    </RowWrapper>
    <View role="menu" aria-label="Menü">
      <DrawerMenuGroup text="Hesabım" image="menu_lormo" newTagText="Yeni">
        {[
          { text: 'Profilim', image: 'passenger_info' },
          { text: 'Puanlarım', image: 'menu_point_details' },
        ]}
      </DrawerMenuGroup>
      <DrawerMenuItem text="Seyahatlerim" image="menu_tickets" onPress={nothing} />
    </View>
  </View>
);

export const Notes = () => (
  <View style={{ gap: 10 }}>
    {Object.entries(infoBoxes).map(([name, Box]) => (
      <Box key={name} text={`${name}. ${long}`} />
    ))}
    {Object.entries(Seperators).map(([name, Line]) => (
      <View key={name}>
        <Text>{name}</Text>
        <Line />
      </View>
    ))}
    <Html
      html={`<h2>Başlık</h2><p>Bir <i>eğik ve <b>kalın</b></i> <strong>paragraf</strong> ve <a href="https://example.com">bağlantı</a></p><ul><li>Bir</li><li>${long}</li></ul>`}
    />
  </View>
);

export const Chat = () => (
  <View style={{ height: 170 }}>
    <LiveChatButton langCode="tr" />
  </View>
);

export const Glyphs = () => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 12 }}>
    {Object.keys(glyphs).map((name) => (
      <LormoIcons key={name} name={name.replace('lrm_', '') as 'search'} size={24} />
    ))}
  </View>
);

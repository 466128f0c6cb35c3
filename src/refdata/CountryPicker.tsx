import { StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { LormoIcons } from '@/ui/LormoIcons';
import { SearchablePicker } from '@/ui/SearchablePicker';
import { Text } from '@/ui/Text';
import { LormoFonts, LormoImages, Tones } from '@/ui/theme';
import { type CountryItem, countryInForce, useCountries } from './pickers';

interface Props {
  readonly isVisible: boolean;
  /** The country in force, or a calling code that some have. */
  readonly code?: string;
  readonly zipCode?: string;
  readonly onChosen: (country: CountryItem) => unknown;
  /** Hears also of a choice. */
  readonly close: () => unknown;
}

/** Chooses a nationality, or a country for its calling code. Closed without a choice it changes nothing. */
export const CountryPicker = (props: Props) => (props.isVisible ? <Open {...props} /> : null);
function Open({ code, zipCode, onChosen, close }: Props) {
  const countries = useCountries();
  return (
    <SearchablePicker
      isVisible
      items={countries}
      filterKey="name"
      codeKey="zipCode"
      selectedIndex={countryInForce(countries, code, zipCode)?.index}
      placeHolder={useText()('FlightSearchCountry')}
      itemView={(country, isSelected) => (
        <>
          <Text style={styles.code}>{country.zipCode}</Text>
          <Text numberOfLines={1} style={styles.name}>
            {country.name}
          </Text>
          {isSelected && <LormoIcons name="check" size={LormoImages.small} style={{ color: Tones.action }} />}
        </>
      )}
      onItemSelected={(country) => {
        close();
        onChosen(country);
      }}
      onCloseListener={close}
    />
  );
}

const styles = StyleSheet.create({
  code: { width: 64, fontSize: LormoFonts.small_1, color: Tones.quiet },
  name: { flex: 1, fontSize: LormoFonts.medium, color: Tones.text },
});

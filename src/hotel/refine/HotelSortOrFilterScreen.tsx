import { type ReactNode, useLayoutEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useBackButton } from '@/core/back';
import { useText } from '@/core/dictionary';
import { currentRouteName, navigate } from '@/core/navigation';
import { type Step, useDispatch, useSelector } from '@/core/state';
import { userCurrency } from '@/core/user';
import { Money, round, showMoney } from '@/refdata/money';
import { BaseScreen } from '@/ui/BaseScreen';
import { Choice } from '@/ui/Choice';
import { FootBar } from '@/ui/FootBar';
import { FilterCheckboxRow } from '@/ui/filter/FilterCheckboxRow';
import { FilterRange } from '@/ui/filter/FilterPage';
import { Group } from '@/ui/Group';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { Letters, Space, Tones } from '@/ui/theme';
import { anyRating, type HotelFilters, SortType } from '../search/filters';
import { applyFilters, applySortChange, fillFilterModel } from '../search/steps';
import { starText } from '../stayTexts';

/** The order applies at once, the filters when the page is left, whichever way. */
export function HotelSortOrFilterScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const [filters, setFilters] = useState<HotelFilters>();
  useLayoutEffect(() => setFilters(dispatch(fillFilterModel())), [dispatch]);
  const apply = () => filters && dispatch(applyFilters(filters));
  useBackButton(() => {
    apply();
    return false;
  });
  const leave = (): Step => () => {
    if (currentRouteName() !== 'HotelSortOrFilter') return;
    apply();
    dispatch(navigate('BACK'));
  };
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="HotelSearchOrFilter" onBackPress={leave} />
        <ScrollView style={styles.fill} contentContainerStyle={styles.content}>
          {filters && <Sections filters={filters} change={(part) => setFilters({ ...filters, ...part })} />}
        </ScrollView>
        <FootBar text={text('FlightFilterApply')} onPress={() => dispatch(leave())} />
      </View>
    </BaseScreen>
  );
}

interface Props {
  readonly filters: HotelFilters;
  readonly change: (part: HotelFilters) => unknown;
}
function Sections({ filters, change }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const currency = useSelector(userCurrency);
  const sortType = useSelector(({ Hotel }) => Hotel.search.filterAndSort.sort.sortType);
  const { filterCancellation, filterCustomerRating, filterStar, filterPrice } = filters;
  const isFree = !!filterCancellation?.isSelected;
  const stars = filterStar?.stars ?? [];
  const points = text('FlightPoints') ?? '';
  const customerPointLabels = [
    { value: anyRating, text: text('FlightAny') ?? '' },
    ...[0, 1, 2, 3, 4, 5, 6, 7].map((value) => ({ value, text: `${value} ${points}` })),
    { value: 8, text: `8 ${text('HotelXPointsAndAbove') ?? ''}` },
  ];
  const sortingLabels = [
    { value: SortType.given, text: text('MasterChoose') ?? '' },
    { value: SortType.priceIncreasing, text: text('HotelPriceIncreasing') ?? '' },
    { value: SortType.priceDecreasing, text: text('HotelPriceDecreasing') ?? '' },
  ];
  const priceText = (amount: number) => showMoney(Money(amount, currency));
  const flip = (star: number) => (stars.includes(star) ? stars.filter((one) => one !== star) : [...stars, star]);
  return (
    <>
      <FilterCheckboxRow
        label2={text('HotelShowOnlyFreeCancellation')}
        isSelected={isFree}
        onPress={() => change({ filterCancellation: { isSelected: !isFree } })}
      />
      <View style={styles.choices}>
        <Choice
          description={text('FlightOrder')}
          value={sortType}
          options={sortingLabels}
          onChange={(chosen) => dispatch(applySortChange(Number(chosen)))}
        />
        <Choice
          description={text('HotelCustomerPoint')}
          value={filterCustomerRating?.atLeast}
          options={customerPointLabels}
          onChange={(chosen) => change({ filterCustomerRating: { atLeast: Number(chosen) } })}
        />
      </View>
      <Choices title={text('HotelStarCount')}>
        {[1, 2, 3, 4, 5, 0].map((star) => (
          <FilterCheckboxRow
            key={star}
            label2={star ? starText(star, text) : text('HotelNotGraded')}
            isSelected={stars.includes(star)}
            onPress={() => change({ filterStar: { stars: flip(star) } })}
          />
        ))}
      </Choices>
      {filterPrice && (
        <FilterRange
          title={text('HotelPriceRange')}
          value={`${priceText(filterPrice.selectedMin)} - ${priceText(filterPrice.selectedMax)}`}
          min={filterPrice.min}
          max={filterPrice.max}
          values={[filterPrice.selectedMin, filterPrice.selectedMax]}
          valueText={priceText}
          onValuesChange={([low = 0, high = 0]) =>
            change({ filterPrice: { ...filterPrice, selectedMin: round(low), selectedMax: round(high) } })
          }
        />
      )}
    </>
  );
}

const Choices = ({ title, children }: { readonly title?: string; readonly children: ReactNode }) => (
  <Group aria-label={title}>
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    {children}
  </Group>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Tones.card },
  fill: { flex: 1 },
  content: { paddingBottom: Space.group },
  choices: { gap: Space.field, marginTop: Space.group, marginHorizontal: Space.sheet },
  title: { ...Letters.name, marginTop: Space.group, marginHorizontal: Space.sheet },
});

/*
 * Lets the user sort and filter the hotel results. The screen holds a draft of the filters, filled
 * from the store when it opens; `Sections` shows the draft and reports changed parts through
 * `onChange`. Leaving the page hands the whole draft to `applyFilters`, while the sort order skips
 * the draft and is dispatched directly. Prices are shown in the user's currency.
 */
import { type ReactNode, useLayoutEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useBackButton } from '@/core/backButton';
import { useText } from '@/core/dictionary';
import { currentRouteName, navigate } from '@/core/navigation';
import { type Thunk, useDispatch, useSelector } from '@/core/state';
import { userCurrency } from '@/core/user';
import { formatMoney, Money, round } from '@/refdata/money';
import { BaseScreen } from '@/ui/BaseScreen';
import { Dropdown } from '@/ui/Dropdown';
import { FooterBar } from '@/ui/FooterBar';
import { FilterCheckboxRow } from '@/ui/filter/FilterCheckboxRow';
import { FilterRange } from '@/ui/filter/FilterPage';
import { Group } from '@/ui/Group';
import { ScreenHeader } from '@/ui/ScreenHeader';
import { Text } from '@/ui/Text';
import { Palette, Spacing, Typography } from '@/ui/theme';
import { anyRating, type HotelFilters, SortType } from '../search/filters';
import { applyFilters, applySortChange, fillFilterModel } from '../search/thunks';
import { formatStars } from '../stayTexts';

/** Sorting applies at once, filters apply when the page closes. */
export function HotelSortOrFilterScreen() {
  const dispatch = useDispatch();
  const text = useText();
  // Undefined until the layout effect has run; the sections wait for it.
  const [filters, setFilters] = useState<HotelFilters>();
  const [isChanged, setChanged] = useState(false);
  // A layout effect fills the draft before the first paint, so the page doesn't flash without its
  // sections.
  useLayoutEffect(() => setFilters(dispatch(fillFilterModel())), [dispatch]);
  // Does nothing while the draft is unset, so an early exit can't apply filters that were not
  // loaded.
  const apply = () => filters && dispatch(applyFilters(filters));
  // Returns false because it applies the draft without navigating itself, unlike `handleBack`.
  useBackButton(() => {
    apply();
    return false;
  }, isChanged);
  // Merges a part into the draft of the current render, so parts that change together belong in
  // one call. An empty part keeps the values but still marks the page as changed.
  const change = (part: HotelFilters) => {
    setFilters({ ...filters, ...part });
    setChanged(true);
  };
  const handleBack = (): Thunk => () => {
    // A second press while the page is closing finds another route and stops here; otherwise it
    // would go back once more.
    if (currentRouteName() !== 'HotelSortOrFilter') return;
    apply();
    dispatch(navigate('BACK'));
  };
  return (
    <BaseScreen>
      <View style={styles.screen}>
        <ScreenHeader titleKey="HotelSearchOrFilter" onBackPress={handleBack} />
        <ScrollView style={styles.fill} contentContainerStyle={styles.content}>
          {filters && <Sections filters={filters} onChange={change} />}
        </ScrollView>
        <FooterBar text={text('FlightFilterApply')} onPress={() => dispatch(handleBack())} />
      </View>
    </BaseScreen>
  );
}

interface Props {
  readonly filters: HotelFilters;
  readonly onChange: (part: HotelFilters) => unknown;
}
function Sections({ filters, onChange }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const currency = useSelector(userCurrency);
  // Read from the store instead of the draft, since a new order takes effect while the page is
  // still open.
  const sortType = useSelector(({ Hotel }) => Hotel.search.filterAndSort.sort.sortType);
  // `filterPrice` may be missing, and then no range is shown. Its `min` and `max` bound the slider
  // and stay as they are; moving the slider replaces the two selected ends, rounded.
  const { filterCancellation, filterCustomerRating, filterStar, filterPrice } = filters;
  const isFree = !!filterCancellation?.isSelected;
  // A missing star filter and one without stars look alike here: no box is ticked.
  const stars = filterStar?.stars ?? [];
  const points = text('FlightPoints') ?? '';
  // `Number` converts the chosen value before it is stored, so the values here must be numeric,
  // `anyRating` included. The same holds for the sort types below.
  const customerPointLabels = [
    { value: anyRating, text: text('FlightAny') ?? '' },
    ...[0, 1, 2, 3, 4, 5, 6, 7].map((value) => ({ value, text: `${value} ${points}` })),
    { value: 8, text: `8 ${text('HotelXPointsAndAbove') ?? ''}` },
  ];
  const sortingLabels = [
    { value: SortType.serverOrder, text: text('MasterChoose') ?? '' },
    { value: SortType.priceIncreasing, text: text('HotelPriceIncreasing') ?? '' },
    { value: SortType.priceDecreasing, text: text('HotelPriceDecreasing') ?? '' },
  ];
  const formatPrice = (amount: number) => formatMoney(Money(amount, currency));
  // Returns a new array and leaves the draft's own alone: with [4, 5], toggling 4 gives [5] and
  // toggling 3 gives [4, 5, 3]. A 0 stands for hotels without a grade.
  const toggleStar = (star: number) => (stars.includes(star) ? stars.filter((one) => one !== star) : [...stars, star]);
  return (
    <>
      <FilterCheckboxRow
        label2={text('HotelShowOnlyFreeCancellation')}
        isSelected={isFree}
        onPress={() => onChange({ filterCancellation: { isSelected: !isFree } })}
      />
      <View style={styles.choices}>
        <Dropdown
          description={text('FlightOrder')}
          value={sortType}
          options={sortingLabels}
          onChange={(chosen) => {
            dispatch(applySortChange(Number(chosen)));
            // Closing the page then loads all hotels
            onChange({});
          }}
        />
        <Dropdown
          description={text('HotelCustomerPoint')}
          value={filterCustomerRating?.atLeast}
          options={customerPointLabels}
          onChange={(chosen) => onChange({ filterCustomerRating: { atLeast: Number(chosen) } })}
        />
      </View>
      <FilterSection title={text('HotelStarCount')}>
        {[1, 2, 3, 4, 5, 0].map((star) => (
          <FilterCheckboxRow
            key={star}
            label2={star ? formatStars(star, text) : text('HotelNotGraded')}
            isSelected={stars.includes(star)}
            onPress={() => onChange({ filterStar: { stars: toggleStar(star) } })}
          />
        ))}
      </FilterSection>
      {filterPrice && (
        <FilterRange
          title={text('HotelPriceRange')}
          value={`${formatPrice(filterPrice.selectedMin)} - ${formatPrice(filterPrice.selectedMax)}`}
          min={filterPrice.min}
          max={filterPrice.max}
          values={[filterPrice.selectedMin, filterPrice.selectedMax]}
          valueText={formatPrice}
          onValuesChange={([low = 0, high = 0]) =>
            onChange({ filterPrice: { ...filterPrice, selectedMin: round(low), selectedMax: round(high) } })
          }
        />
      )}
    </>
  );
}

/**
 * The group carries the title as its label, so screen readers can tie the checkboxes to it, and
 * the visible title is a heading they can jump to.
 */
const FilterSection = ({ title, children }: { readonly title?: string; readonly children: ReactNode }) => (
  <Group aria-label={title}>
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    {children}
  </Group>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Palette.card },
  fill: { flex: 1 },
  content: { paddingBottom: Spacing.group },
  choices: { gap: Spacing.field, marginTop: Spacing.group, marginHorizontal: Spacing.sheet },
  title: { ...Typography.headline, marginTop: Spacing.group, marginHorizontal: Spacing.sheet },
});

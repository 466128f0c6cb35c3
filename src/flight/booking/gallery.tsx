import { NavigationContainer } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useDispatch, useSelector } from '@/core/state';
import { SET_FLIGHT_SEARCH_CRITERIA } from '@/criteria/flightSearch';
import { useSearchForm } from '@/criteria/searchForm';
import { SET_CHOSEN_DEPARTURE_FLIGHT } from '@/flight/search/slice';
import { search } from '@/flight/search/thunks';
import { Spinner } from '@/ui/Spinner';
import { FlightSummaryScreen } from './FlightSummaryScreen';

/** Searches with the form and selects the first flight. */
function Summary() {
  const dispatch = useDispatch();
  const [form] = useState(useSearchForm(({ flight }) => flight));
  const { results, chosenFlights } = useSelector(({ Flight }) => Flight.search.base);
  const first = results?.departures[0];
  useEffect(() => {
    dispatch(SET_FLIGHT_SEARCH_CRITERIA(form));
    void dispatch(search());
  }, [dispatch, form]);
  useEffect(() => {
    if (first) dispatch(SET_CHOSEN_DEPARTURE_FLIGHT(first));
  }, [dispatch, first]);
  return (
    <View style={{ height: 700 }}>
      {chosenFlights.departure ? (
        <NavigationContainer>
          <FlightSummaryScreen />
        </NavigationContainer>
      ) : (
        <Spinner />
      )}
    </View>
  );
}

/** No route opens this screen. */
export const summarySections = { Summary };

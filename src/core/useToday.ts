import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { type Day, today } from './day';

/** The device's current day, updated at midnight and when the app returns. */
export function useToday() {
  const [day, setDay] = useState<Day>(today);
  useEffect(() => {
    const update = () => setDay(today());
    const timer = setInterval(update, 30_000);
    const subscription = AppState.addEventListener('change', update);
    return () => {
      clearInterval(timer);
      subscription.remove();
    };
  }, []);
  return day;
}

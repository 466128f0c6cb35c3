import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { type Day, today } from './day';

/** The device's day, also when the app stays open over midnight or comes back days later. */
export function useToday() {
  const [day, setDay] = useState<Day>(today);
  useEffect(() => {
    const look = () => setDay(today());
    const clock = setInterval(look, 30_000);
    const app = AppState.addEventListener('change', look);
    return () => {
      clearInterval(clock);
      app.remove();
    };
  }, []);
  return day;
}

/*
 * Checks which passengers a purchased policy names, and how.
 */
import { getTravelInsuranceInfo } from './policy';

test('names the insured passengers, also without a surname', () => {
  // Id '2' has to match PassengerId 2 despite its type; passenger 3 is left out as not valid.
  const passengers = [{ Id: 1, FirstName: 'Ada', LastName: 'Kaya' }, { Id: '2', FirstName: 'Jan' }, { Id: 3 }];
  const Passengers = [1, 2, 3].map((PassengerId) => ({ PassengerId, IsValid: PassengerId < 3 }));
  const insuranceProducts = [{ Id: 5, PolicyStatus: 4, Passengers }];
  expect(getTravelInsuranceInfo({ insuranceProducts, passengers }, (key) => key)?.names).toBe('Ada Kaya, Jan');
});

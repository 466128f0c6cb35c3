export const insuranceTitles = {
  flight: 'ShoppingBuyAssuranceSectionHeader',
  bus: 'BusAssuranceSectionHeader',
} as const;

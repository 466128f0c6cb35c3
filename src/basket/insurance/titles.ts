/** The key of the title over what a trip can be insured by. */
export const insuranceTitles = {
  flight: 'ShoppingBuyAssuranceSectionHeader',
  bus: 'BusAssuranceSectionHeader',
} as const;

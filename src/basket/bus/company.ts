import { id, plainText, record, string, type ValueOf } from '@/core/reply';

export const BusCompany = record({ Id: id, Name: plainText, LogoUrl: string });
export type BusCompany = ValueOf<typeof BusCompany>;

import { id, plainText, record, string } from '@/core/reply';

export const BusCompany = record({ Id: id, Name: plainText, LogoUrl: string });

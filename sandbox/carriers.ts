/** Code, type, range in km, bases (the largest first). */
const rows = `
TK full 15500 IST
AJ low 3800 SAW ESB
PC low 5200 SAW ADB AYT ESB COV
XQ low 4200 AYT ADB
LH full 13000 FRA MUC
EW low 3500 DUS CGN STR HAM
OS full 10000 VIE
LX full 12000 ZRH GVA
SN full 7500 BRU
BA full 13500 LHR LGW
U2 low 4200 LGW LTN MXP GVA BSL
FR low 3600 STN DUB BGY CRL BVA
W6 low 4500 BUD OTP WAW KTW SOF
AF full 13000 CDG ORY
TO low 3600 ORY LYS
KL full 13000 AMS
HV low 3500 AMS EIN
IB full 11500 MAD
VY low 3200 BCN ORY
TP full 9500 LIS
AZ full 11000 FCO LIN
SK full 11000 CPH ARN OSL
DY low 4000 OSL ARN CPH
AY full 10500 HEL
LO full 10000 WAW
OK full 3500 PRG
RO full 3600 OTP
FB full 3600 SOF
JU full 8500 BEG
OU full 2800 ZAG
A3 full 4500 ATH
EI full 9000 DUB
SU full 9500 SVO
S7 full 5500 OVB DME
J2 full 8500 GYD
HY full 9500 TAS
KC full 8500 ALA NQZ
A9 full 4500 TBS
LY full 11000 TLV
EK full 15200 DXB
FZ low 5500 DXB
G9 low 5500 SHJ
EY full 14500 AUH
QR full 15200 DOH
GF full 9000 BAH
KU full 10500 KWI
J9 low 5200 KWI
WY full 9500 MCT
SV full 13000 JED RUH MED
XY low 5500 RUH JED DMM
RJ full 11000 AMM
ME full 8500 BEY
IA full 8000 BGW
IR full 7000 IKA
W5 full 8000 IKA
MS full 12500 CAI
TU full 7500 TUN
AT full 9500 CMN
AH full 9500 ALG
ET full 13500 ADD
KQ full 13500 NBO
SA full 13000 JNB CPT
AI full 13500 DEL BOM
6E low 6500 DEL BOM BLR HYD
PK full 8500 ISB KHI LHE
UL full 9500 CMB
BG full 9500 DAC
SQ full 15500 SIN
MH full 11500 KUL
AK low 4800 KUL
TG full 12000 BKK
VN full 12500 SGN HAN
PR full 13500 MNL
GA full 12500 CGK
CX full 14500 HKG
CI full 13500 TPE
CA full 12500 PEK
MU full 13000 PVG KMG
CZ full 13500 CAN URC
KE full 13500 ICN
NH full 12500 HND
JL full 12500 HND KIX
QF full 15500 SYD MEL BNE PER
NZ full 14500 AKL
AA full 13500 DFW MIA JFK ORD CLT PHX
DL full 14000 ATL JFK MSP DTW SLC SEA
UA full 14500 EWR ORD IAH DEN SFO IAD
WN low 4500 DEN MDW LAS BWI DAL
AS full 4500 SEA PDX ANC
AC full 14000 YYZ YVR YUL
WS low 8000 YYC
AM full 12500 MEX
CM full 7500 PTY
AV full 9500 BOG
LA full 13500 GRU SCL LIM
AR full 12500 EZE AEP
G3 low 6000 GRU BSB`;

export interface Carrier {
  readonly code: string;
  readonly isLow: boolean;
  /** The longest flight in km. */
  readonly reach: number;
  readonly bases: readonly string[];
}
export const carriers: readonly Carrier[] = rows
  .trim()
  .split('\n')
  .map((row) => {
    const [code = '', kind, reach, ...bases] = row.split(' ');
    return { code, isLow: kind === 'low', reach: Number(reach), bases };
  });

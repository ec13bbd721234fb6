#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

// clang-format off
/// A country, named by its two-letter code.
TRAMVIK_ENUM(ECountryCode, int,
    None = 0,
    AE = 1, AR = 2, AT = 3, AU = 4, BE = 5, BR = 6, CA = 7, CH = 8, CL = 9, CO = 10,
    CZ = 11, DE = 12, DK = 13, EG = 14, ES = 15, FI = 16, FR = 17, GB = 18, GR = 19, HK = 20,
    HR = 21, HU = 22, ID = 23, IE = 24, IL = 25, IN = 26, IT = 27, JP = 28, XK = 29, KR = 30,
    MX = 31, MY = 32, NL = 33, NO = 34, NZ = 35, PH = 36, PL = 37, PT = 38, RO = 39, RU = 40,
    SA = 41, SE = 42, SG = 43, SI = 44, SK = 45, TH = 46, TR = 47, TW = 48, UA = 49, US = 50,
    VN = 51, ZA = 52, AF = 53, AX = 54, AL = 55, DZ = 56, AS = 57, AD = 58, AO = 59, AI = 60,
    AQ = 61, AG = 62, AM = 63, AW = 64, AZ = 65, BS = 66, BH = 67, BD = 68, BB = 69, BY = 70,
    BZ = 71, BJ = 72, BM = 73, BT = 74, BO = 75, BQ = 76, BA = 77, BW = 78, BV = 79, IO = 80,
    BN = 81, BG = 82, BF = 83, BI = 84, CV = 85, KH = 86, CM = 87, KY = 88, CF = 89, TD = 90,
    CN = 91, CX = 92, CC = 93, KM = 94, CD = 95, CG = 96, CK = 97, CR = 98, CI = 99, CU = 100,
    CW = 101, CY = 102, DJ = 103, DM = 104, DO = 105, EC = 106, SV = 107, GQ = 108, ER = 109, EE = 110,
    SZ = 111, ET = 112, FK = 113, FO = 114, FJ = 115, GF = 116, PF = 117, TF = 118, GA = 119, GM = 120,
    GE = 121, GH = 122, GI = 123, GL = 124, GD = 125, GP = 126, GU = 127, GT = 128, GG = 129, GN = 130,
    GW = 131, GY = 132, HT = 133, HM = 134, VA = 135, HN = 136, IS = 137, IR = 138, IQ = 139, IM = 140,
    JM = 141, JE = 142, JO = 143, KZ = 144, KE = 145, KI = 146, KP = 147, KW = 148, KG = 149, LA = 150,
    LV = 151, LB = 152, LS = 153, LR = 154, LY = 155, LI = 156, LT = 157, LU = 158, MO = 159, MK = 160,
    MG = 161, MW = 162, MV = 163, ML = 164, MT = 165, MH = 166, MQ = 167, MR = 168, MU = 169, YT = 170,
    FM = 171, MD = 172, MC = 173, MN = 174, ME = 175, MS = 176, MA = 177, MZ = 178, MM = 179, NA = 180,
    NR = 181, NP = 182, NC = 183, NI = 184, NE = 185, NG = 186, NU = 187, NF = 188, MP = 189, OM = 190,
    PK = 191, PW = 192, PS = 193, PA = 194, PG = 195, PY = 196, PE = 197, PN = 198, PR = 199, QA = 200,
    RE = 201, RW = 202, BL = 203, SH = 204, KN = 205, LC = 206, MF = 207, PM = 208, VC = 209, WS = 210,
    SM = 211, ST = 212, SN = 213, RS = 214, SC = 215, SL = 216, SX = 217, SB = 218, SO = 219, GS = 220,
    SS = 221, LK = 222, SD = 223, SR = 224, SJ = 225, SY = 226, TJ = 227, TZ = 228, TL = 229, TG = 230,
    TK = 231, TO = 232, TT = 233, TN = 234, TM = 235, TC = 236, TV = 237, UG = 238, UM = 239, UY = 240,
    UZ = 241, VU = 242, VE = 243, VG = 244, VI = 245, WF = 246, EH = 247, YE = 248, ZM = 249, ZW = 250)
// clang-format on

} // namespace tramvik

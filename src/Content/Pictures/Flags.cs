using System.Globalization;
using Clipper2Lib;
using Ruckus.Engine;
using static Ruckus.Engine.Shapes;

namespace Ruckus.Content;

/// <summary>Flags as on toys: stripes, crosses, discs and stars in their colours. One line a country.</summary>
static class Flags
{
    const double left = 2, right = 62, low = 11, high = 53;

    static readonly PathsD cloth = Box(left, low, right, high, 5);

    /// <summary>
    /// Stripes from above (h) or from the left (v), perhaps with their widths as hexadecimal digits; then what lies on them, one over the other:
    /// a cross to the left (+) or in the middle (x), a disc (o), a star (*), a sun (s), a crescent (c), an eagle (e), a triangle (t), a band up (/) or
    /// down (\), a jagged edge (w), a box (b), any other shape by its corners (p), and Britain's flag in the corner (u). Where each has its usual place
    /// and size no numbers follow it.
    /// </summary>
    static readonly Dictionary<string, string[]> flags = """
        town v 7A4FC0 7A4FC0 * FFD640
        at h C8102E FFFFFF C8102E
        de h 1B1B1E DD0000 FFCE00
        nl h AE1C28 FFFFFF 21468B
        lu h EF3340 FFFFFF 00A3E0
        ru h FFFFFF 0039A6 D52B1E
        rs h C6363C 0C4076 FFFFFF
        sk h FFFFFF 0B4EA2 EE1C25
        si h FFFFFF 005DA4 ED1C24
        hr h FF0000 FFFFFF 171796
        hu h CD2A3E FFFFFF 436F4D
        bg h FFFFFF 00966E D62612
        lt h FDB913 006A44 C1272D
        ee h 0072CE 1B1B1E FFFFFF
        lv h212 9E3039 FFFFFF 9E3039
        es h121 AA151B F1BF00 AA151B
        co h211 FCD116 003893 CE1126
        pl h FFFFFF DC143C
        ua h 0057B7 FFD700
        id h CE1126 FFFFFF
        mc h CE1126 FFFFFF
        th h11211 A51931 F4F5F8 2D2A4A F4F5F8 A51931
        am h D90012 0033A0 F2A800
        et h 078930 FCDD09 DA121A o 0F47AF
        in h FF9933 FFFFFF 138808 o 000080
        ar h 74ACDF FFFFFF 74ACDF o F6B40E
        gh h CE1126 FCD116 006B3F * 1B1B1E
        cz h FFFFFF D7141A t 11457E
        ph h 0038A8 CE1126 t FFFFFF
        cu h 002A8F FFFFFF 002A8F FFFFFF 002A8F t CF142B
        jo h 1B1B1E FFFFFF 007A3D t CE1126
        fr v 0055A4 FFFFFF EF4135
        it v 009246 FFFFFF CE2B37
        gr h 0D5EAF FFFFFF 0D5EAF FFFFFF 0D5EAF FFFFFF 0D5EAF
        ba h 002395 t FECB00
        ie v 169B62 FFFFFF FF883E
        be v 1B1B1E FAE042 ED2939
        ro v 002B7F FCD116 CE1126
        md v 0046AE FFD200 CC092F
        mx v 006847 FFFFFF CE1126 o 8C5A2B
        pe v D91023 FFFFFF D91023
        ng v 008751 FFFFFF 008751
        ci v F77F00 FFFFFF 009E60
        sn v 00853F FDEF42 E31B23 * 00853F
        cm v 007A5E CE1126 FCD116 * FCD116
        ca v121 D80621 FFFFFF D80621 * D80621
        pt v23 006600 FF0000 o FFCC00
        se h 006AA7 + FECC00
        fi h FFFFFF + 003580
        dk h C8102E + FFFFFF
        no h BA0C2F + FFFFFF +5 00205B
        is h 02529C + FFFFFF +5 DC1E35
        ch h DA291C b27,18,37,46 FFFFFF b18,27,46,37 FFFFFF
        ge h FFFFFF x FF0000
        jp h FFFFFF o BC002D
        bd h 006A4E o F42A41
        cn h EE1C25 * FFFF00
        vn h DA251D * FFFF00
        ma h C1272D * 006233
        so h 4189DD * FFFFFF
        ad v 10069F FEDF00 D50032 o C7B37F
        ae h 00732F FFFFFF 1B1B1E b2,11,18,53 FF0000
        af v 1B1B1E D32011 007A36 o FFFFFF
        ag h CE1126 p2,53,62,53,32,11 1B1B1E s32,36,8 FCD116 p14,36,50,36,43,26,21,26 0072C6 p21,26,43,26,32,11 FFFFFF
        al h E41E20 e32,32 1B1B1E
        ao h CC092F 1B1B1E *32,33,8 F9D616
        au h 012169 u FFFFFF *17,20,6 FFFFFF *48,45,3.5 FFFFFF *48,18,3.5 FFFFFF *40,33,3.5 FFFFFF *56,35,3.5 FFFFFF
        az h 00B5E2 EF3340 509E2F c30,32,7 FFFFFF *38,32,4 FFFFFF
        bb v 00267F FFC726 00267F b31,20,33,42 1B1B1E b26,30,38,32 1B1B1E b26,31,28,40 1B1B1E b36,31,38,40 1B1B1E
        bf h EF2B2D 009E49 * FCD116
        bh h CE1126 w FFFFFF
        bi h CE1126 p2,53,2,11,32,32 1EB53A p62,53,62,11,32,32 1EB53A /7 FFFFFF \7 FFFFFF o32,32,11 FFFFFF *32,32,8 CE1126
        bj h FCD116 E8112D b2,11,25,53 008751
        bn h F7E017 p2,53,2,43,62,13,62,23 FFFFFF p2,43,2,35,62,11,62,13 1B1B1E o32,32,7 CF1126
        bo h D52B1E F9E300 007934
        bs h 00778B FFC72C 00778B t 1B1B1E
        bt h FFCC33 p2,11,62,53,62,11 FF4E12 p12,16,22,22,30,33,40,38,52,48,44,34,34,27,26,18 FFFFFF
        bw h41214 75AADB FFFFFF 1B1B1E FFFFFF 75AADB
        by h21 CE1720 007C30 b2,11,10,53 FFFFFF b4,11,8,53 CE1720
        bz h161 D90F19 171696 D90F19 o32,32,11 FFFFFF o32,32,7 509E2F
        cd h 007FFF /17 F7D618 /11 CE1021 *13,44,7 F7D618
        cf h 003082 FFFFFF 289728 FFCE00 b27,11,37,53 D21034 *11,47,5 FFCE00
        cg h 009543 p2,11,62,53,62,11 DC241F /14 FBDE4A
        cl h FFFFFF D52B1E b2,32,23,53 0039A6 *12.5,42.5,7 FFFFFF
        cr h11211 002B7F FFFFFF CE1126 FFFFFF 002B7F
        cv h61113 003893 FFFFFF CF2027 FFFFFF 003893 *24,34,3 F7D116 *14,28,3 F7D116 *18,18,3 F7D116 *30,18,3 F7D116 *34,28,3 F7D116
        cy h FFFFFF p16,32,24,38,34,38,46,45,41,36,42,33,34,28,24,27 D57800 b25,19,39,22 4E5B31
        dj h 6AB2E7 12AD2B t FFFFFF *12,32,6 D7141A
        dm h 006B3F x18 FCD116 x12 1B1B1E x6 FFFFFF o32,32,10 D41C30
        do h 002D62 CE1126 b32,32,62,53 CE1126 b32,11,62,32 002D62 x8 FFFFFF
        dz v 006233 FFFFFF c30,32,10 D21034 *39,32,5 D21034
        ec h211 FFDD00 034EA2 ED1C24 o32,32,7 8C5A2B
        eg h CE1126 FFFFFF 1B1B1E e32,32,0.5 C09300
        er h 43B02A 418FDE p2,53,2,11,62,32 EF3340 o17,32,7 FFC72C
        fj h 68BFE5 u FFFFFF b41,19,55,39 FFFFFF b41,32,55,39 D21034
        fm h 75B2DD *32,44,5 FFFFFF *32,20,5 FFFFFF *19,32,5 FFFFFF *45,32,5 FFFFFF
        ga h 009E60 FCD116 3A75C4
        gd h CE1126 b8,17,56,47 FCD116 p8,17,8,47,32,32 007A5E p56,17,56,47,32,32 007A5E o32,32,9 CE1126 *32,32,7 FCD116
        gm h61416 CE1126 FFFFFF 0C1C8C FFFFFF 3A7728
        gn v CE1126 FCD116 009460
        gq h 3E9A00 FFFFFF E32118 p2,53,2,11,17,32 0073CE o36,32,5 8C9A5B
        gt v 4997D0 FFFFFF 4997D0 o 5A8F3C
        gw h FCD116 009E49 b2,11,22,53 CE1126 *12,32,8 1B1B1E
        gy h 009E49 p2,53,2,11,62,32 FFFFFF p2,50,2,14,56,32 FCD116 p2,53,2,11,32,32 1B1B1E p2,49,2,15,27,32 CE1126
        hk h DE2910 o32,41,5 FFFFFF o40.5,35,5 FFFFFF o37.5,25,5 FFFFFF o26.5,25,5 FFFFFF o23.5,35,5 FFFFFF o32,32,2.5 DE2910
        hn h 00BCE4 FFFFFF 00BCE4 *32,32,3 00BCE4 *23,36,3 00BCE4 *41,36,3 00BCE4 *23,28,3 00BCE4 *41,28,3 00BCE4
        ht h 00209F D21034 b24,25,40,39 FFFFFF o32,32,5 3A7D44
        il h12521 FFFFFF 0038B8 FFFFFF 0038B8 FFFFFF p32,41,24.5,27.5,39.5,27.5 0038B8 p32,23,24.5,36.5,39.5,36.5 0038B8 o32,32,3.4 FFFFFF
        iq h CE1126 FFFFFF 1B1B1E b20,30,27,34 007A3D b29.5,30,35,35 007A3D b37.5,30,44,34 007A3D
        ir h 239F40 FFFFFF DA0000 o32,32,5.5 DA0000 o32,33.5,2.5 FFFFFF
        jm h 009B3A p2,53,2,11,32,32 1B1B1E p62,53,62,11,32,32 1B1B1E /9 FED100 \9 FED100
        ke h51515 1B1B1E FFFFFF BB0000 FFFFFF 006600 p32,48,24,32,32,16,40,32 1B1B1E p32,45,27,32,32,19,37,32 BB0000
        kg h E8112D s32,32,13 FFEF00 o32,32,5 E8112D
        kh h121 032EA1 E00025 032EA1 p20,25,44,25,41,34,37,32,32,41,27,32,23,34 FFFFFF
        ki h CE1126 003F87 s32,32,10 FCD116 b2,11,62,32 003F87 b2,25,62,28 FFFFFF b2,18,62,21 FFFFFF
        km h FFC61E FFFFFF CE1126 3A75C4 t 3D8E33 c12,32,7 FFFFFF
        kn h 009E49 p2,11,62,53,62,11 CE1126 /18 FCD116 /13 1B1B1E *22,25,5 FFFFFF *42,39,5 FFFFFF
        kp h31A13 024FA2 FFFFFF ED1C27 FFFFFF 024FA2 o24,32,9 FFFFFF *24,32,8 ED1C27
        kr h FFFFFF o32,32,10 CD2E3A p22,32,23,27,27,23.2,32,22,37,23.2,41,27,42,32 0047A0 o27,32,5 CD2E3A o37,32,5 0047A0 b9,43,18,45 1B1B1E b9,39,18,41 1B1B1E b46,43,55,45 1B1B1E b46,39,55,41 1B1B1E b9,19,18,21 1B1B1E b9,23,18,25 1B1B1E b46,19,55,21 1B1B1E b46,23,55,25 1B1B1E
        kw h 007A3D FFFFFF CE1126 p2,53,2,11,18,25,18,39 1B1B1E
        kz h 00AFCA s32,35,10 FEC50C p18,25,32,20,46,25,32,16 FEC50C
        la h121 CE1126 002868 CE1126 o32,32,8 FFFFFF
        lb h121 ED1C24 FFFFFF ED1C24 p32,42,24,32,28,32,21,25,43,25,36,32,40,32 00A651 b31,22,33,26 00A651
        lc h 65CFFF p32,49,17,15,47,15 FFFFFF p32,44,20,15,44,15 1B1B1E p32,30,17,15,47,15 FCD116
        li h 002B7F CE1126 p9,36,9,46,13,42,16,48,19,42,23,46,23,36 FFD83D
        lk h FFBE29 b6,15,13,49 00534E b14,15,21,49 EB7400 b24,15,58,49 8D153A p32,20,35,30,31,40,38,43,42,36,50,38,51,20,47,20,45,29,38,29,37,20 FFBE29
        lr h BF0A30 FFFFFF BF0A30 FFFFFF BF0A30 FFFFFF BF0A30 FFFFFF BF0A30 b2,34,24,53 002868 *13,43.5,7 FFFFFF
        ls h343 00209F FFFFFF 009543 p32,40,24,27,40,27 1B1B1E
        ly h121 E70013 1B1B1E 239E46 c30,32,7 FFFFFF *38,32,4 FFFFFF
        me h D3AE3B b6,15,58,49 C40308 e32,32 D3AE3B
        mg h FC3D32 007E3A b2,11,22,53 FFFFFF
        mh h 003893 p2,11,62,45,62,53 DD7500 p2,11,62,37,62,45 FFFFFF s14,43,7 FFFFFF
        mk h D20000 p32,32,2,53,11,53 FFE600 p32,32,62,53,53,53 FFE600 p32,32,2,11,11,11 FFE600 p32,32,62,11,53,11 FFE600 p32,32,28,53,36,53 FFE600 p32,32,28,11,36,11 FFE600 p32,32,2,36,2,28 FFE600 p32,32,62,36,62,28 FFE600 o32,32,9 D20000 o32,32,7 FFE600
        ml v 14B53A FCD116 CE1126
        mm h FECB00 34B233 EA2839 *32,32,14 FFFFFF
        mn v C4272F 015197 C4272F b8,18,16,33 F9CF02 o12,38,4.5 F9CF02
        mo h 00785E p20,26,25,36,29,33,32,42,35,33,39,36,44,26 FFFFFF *32,47,3.5 FBD116 b20,21,44,24 FFFFFF
        mr h151 D01C1F 00A95C D01C1F o32,31,10 FFD700 o32,35,10 00A95C *32,36,5 FFD700
        mt v FFFFFF CF142B b7,44,17,47 9A9A9A b10.5,40.5,13.5,50.5 9A9A9A
        mu h EA2839 1A206D FFD500 00A551
        mv h D21034 b11,19,53,45 007E3A c33,32,9 FFFFFF
        mw h 1B1B1E CE1126 339E35 s32,44,7 CE1126
        my h CC0001 FFFFFF CC0001 FFFFFF CC0001 FFFFFF CC0001 FFFFFF b2,32,34,53 010066 c13,42.5,8 FFCC00 s24,42.5,6 FFCC00
        mz h61616 007168 FFFFFF 1B1B1E FFFFFF FCE100 t D21034 *11,32,7 FCE100
        na h 003580 p2,11,62,53,62,11 009543 /19 FFFFFF /13 D21034 s13,43,7 FFCE00
        ne h E05206 FFFFFF 0DB02B o32,32,6 E05206
        ni h 0067C6 FFFFFF 0067C6 p32,39,24,26,40,26 E8C547 p32,35,28,28,36,28 3A8FB7
        np h FFFFFF p11,54,54,31,34,31,57,10,11,10 003893 p14,49,46,33.5,27,33.5,50,13,14,13 DC143C o22,39,3.5 FFFFFF s23,21,6 FFFFFF
        nr h818 002B7F FFC61E 002B7F s18,22,7 FFFFFF
        nz h 012169 u FFFFFF *48,45,4.5 FFFFFF *48,45,3 CC142B *48,18,4.5 FFFFFF *48,18,3 CC142B *40,33,4.5 FFFFFF *40,33,3 CC142B *56,35,4.5 FFFFFF *56,35,3 CC142B
        om h FFFFFF DB161B 008000 b2,11,19,53 DB161B o10.5,45,4.5 FFFFFF
        pa h FFFFFF b32,32,62,53 DA121A b2,11,32,32 072357 *17,42.5,7 072357 *47,21.5,7 DA121A
        pg h CE1126 p2,53,2,11,62,11 1B1B1E p38,43,46,47,54,44,48,40,52,32,44,37 FCD116 *12,33,4 FFFFFF *12,18,4 FFFFFF *24,22,4 FFFFFF
        pk h 01411C b2,11,17,53 FFFFFF c37,32,11 FFFFFF *46,38,5 FFFFFF
        pr h ED0000 FFFFFF ED0000 FFFFFF ED0000 t 0050F0 *11,32,7 FFFFFF
        ps h 1B1B1E FFFFFF 009736 t EE2A35
        pw h 4AADD6 o28,32,12 FFDE00
        py h D52B1E FFFFFF 0038A8 o32,32,6 4A8F3C o32,32,3 FEDF00
        qa h 8A1538 w FFFFFF
        rw h211 00A1DE FAD201 20603D s50,45,6 E5BE01
        sa h 006C35 b15,34,22,43 FFFFFF b24,34,31,41 FFFFFF b33,34,40,43 FFFFFF b42,34,49,41 FFFFFF b16,25,48,28 FFFFFF
        sb h 0051BA p2,11,62,53,62,11 215B33 /5 FCD116 *9,47,4 FFFFFF *21,47,4 FFFFFF *9,36,4 FFFFFF *15,41.5,4 FFFFFF
        sc h 003F87 p2,11,22,53,62,53 FCD856 p2,11,42,53,62,53,62,39 D62828 p2,11,62,39,62,25 FFFFFF p2,11,62,25,62,11 007A3D
        sd h D21034 FFFFFF 1B1B1E t22 007229
        sg h ED2939 FFFFFF c13,42.5,8 FFFFFF *23,46.5,3 FFFFFF *20,40,3 FFFFFF *26,40,3 FFFFFF
        sl h 1EB53A FFFFFF 0072C6
        sm h FFFFFF 5EB6E4 o32,32,8 8CA65B o32,32,5 FFFFFF
        sr h21412 377E3F FFFFFF B40A2D FFFFFF 377E3F *32,32,9 ECC81D
        ss h51515 1B1B1E FFFFFF DA121A FFFFFF 078930 t 0F47AF *11,32,7 FCDD09
        st h232 12AD2B FFCE00 12AD2B t22 D21034 *33,32,6 1B1B1E *50,32,6 1B1B1E
        sv h 0F47AF FFFFFF 0F47AF o32,32,6.5 4A8F3C o32,32,4 FCD116
        sy h 007A3D FFFFFF 1B1B1E *17,32,6 CE1126 *32,32,6 CE1126 *47,32,6 CE1126
        sz h31813 3E5EB9 FFD900 B10C0C FFD900 3E5EB9 p12,32,22,39,42,39,52,32,42,25,22,25 1B1B1E b24,28,40,36 FFFFFF
        td v 002664 FECB00 C60C30
        tg h 006A4E FFCE00 006A4E FFCE00 006A4E b2,28,27,53 D21034 *14.5,40.5,9 FFFFFF
        tj h232 CC0000 FFFFFF 006600 p26,28,38,28,41,36,36,33,32,39,28,33,23,36 F8C300
        tl h DC241F p2,53,2,11,38,32 FFC726 p2,53,2,11,26,32 1B1B1E *11,32,7 FFFFFF
        tm h 00843D b8,11,20,53 D22630 o14,45,4 FFC72C o14,32,4 FFC72C o14,19,4 FFC72C c32,41,7 FFFFFF *39,44,3 FFFFFF
        tn h E70013 o32,32,13 FFFFFF c31,32,9 E70013 *36,32,5 E70013
        to h C10000 b2,32,30,53 FFFFFF b13.5,35,18.5,50 C10000 b8.5,40,23.5,45 C10000
        tt h CE1126 \18 FFFFFF \13 1B1B1E
        tv h 5B97C8 u FFFFFF *38,18,3.5 FFCE00 *46,24,3.5 FFCE00 *54,30,3.5 FFCE00 *46,37,3.5 FFCE00 *55,45,3.5 FFCE00
        tw h FE0000 b2,32,32,53 000095 s17,42.5,9 FFFFFF
        tz h 1EB53A p2,11,62,53,62,11 00A3DD /19 FCD116 /13 1B1B1E
        ug h 1B1B1E FCDC04 D90000 1B1B1E FCDC04 D90000 o32,32,8 FFFFFF o32,32,4 7C8A7C
        uy h FFFFFF 0038A8 FFFFFF 0038A8 FFFFFF 0038A8 FFFFFF 0038A8 FFFFFF b2,31,27,53 FFFFFF s14,42,9 FCD116
        uz h51515 0099B5 CE1126 FFFFFF CE1126 1EB53A c11,46,5 FFFFFF *20,46,2.5 FFFFFF *27,46,2.5 FFFFFF *34,46,2.5 FFFFFF
        vc v121 0072C6 FCD116 009E60 p25,42,30,34,25,26,20,34 009E60 p39,42,44,34,39,26,34,34 009E60 p32,31,37,23,32,15,27,23 009E60
        ve h FFCC00 00247D CF142B *19,29,3 FFFFFF *25,33,3 FFFFFF *32,35,3 FFFFFF *39,33,3 FFFFFF *45,29,3 FFFFFF
        vu h D21034 009543 b2,26,62,38 1B1B1E b2,29.5,62,34.5 FDCE12 p2,53,2,11,34,32 FDCE12 p2,48,2,16,26,32 1B1B1E o10,32,5 FDCE12
        ws h CE1126 b2,32,32,53 002B7F *17,49,3 FFFFFF *17,36,3 FFFFFF *10,43,3 FFFFFF *24,44,3 FFFFFF
        ye h CE1126 FFFFFF 1B1B1E
        za h DE3831 002395 p2,53,16,53,41,32,16,11,2,11 FFFFFF b20,24,62,40 FFFFFF b20,28,62,36 007A4D p2,53,9,53,35,32,9,11,2,11 007A4D p2,47,2,17,22,32 FFB612 p2,43,2,21,17,32 1B1B1E
        zm h 198A00 b44,11,50,38 DE2010 b50,11,56,38 1B1B1E b56,11,62,38 EF7D00 p43,47,50,46,53,49,56,46,62,47,56,42,50,42 EF7D00
        zw h 319208 FFD200 DE2010 1B1B1E DE2010 FFD200 319208 t FFFFFF *11,32,8 DE2010
        """.Split('\n').Select(line => line.Split(' ')).ToDictionary(line => line[0], line => line[1..]);

    /// <summary>Null for a country that nobody knows: its letters serve.</summary>
    public static Icon? Of(string country) => country.ToLowerInvariant() switch
    {
        "gb" => Sewn([.. Union(left, low, right, high)]),
        "us" => Sewn([new(Colour(0xF8F4EE), cloth), .. Enumerable.Range(0, 4).Select(stripe =>
            Red(Box(left, high - 6 - stripe * 12, right, high - stripe * 12))), new(Colour(0x3C3B6E), Box(left, 29, 32, high)),
            .. Enumerable.Range(0, 6).Select(star => White(Star(8 + star % 3 * 9, 36 + star / 3 * 10, 3.6, 1.6, 5)))]),
        "br" => Sewn(new(Colour(0x009739), cloth), new(Colour(0xFEDD00), Poly(1, 8, 32, 32, 48, 56, 32, 32, 16)), new(Colour(0x012169), Disc(32, 32, 9))),
        "tr" => Sewn(Red(cloth), White(Crescent(26, 32, 12).Add(Star(42, 32, 6, 2.5, 5, 0, -18)))),
        var code => flags.TryGetValue(code, out var recipe) ? Sewn([.. Read(recipe)]) : null,
    };

    static IEnumerable<Icon.Layer> Read(string[] recipe)
    {
        string[] stripes = [.. recipe.Skip(1).TakeWhile(word => char.IsAsciiHexDigitUpper(word[0]))];
        var widths = recipe[0].Length > 1 ? recipe[0][1..].Select(digit => Convert.ToInt32($"{digit}", 16)).ToArray() : [.. stripes.Select(_ => 1)];
        var (whole, at) = (widths.Sum(), 0);
        foreach (var (number, colour) in stripes.Index())
        {
            double from = at / (double)whole, to = (at += widths[number]) / (double)whole;
            yield return new(Colour(colour), recipe[0][0] == 'h' ? Box(left, high - (high - low) * to, right, high - (high - low) * from)
                : Box(left + (right - left) * from, low, left + (right - left) * to, high));
        }
        foreach (var mark in recipe[(stripes.Length + 1)..].Chunk(2))
        {
            double[] places = [.. mark[0][1..].Split(',', StringSplitOptions.RemoveEmptyEntries).Select(one => double.Parse(one, CultureInfo.InvariantCulture))];
            if (mark[0] == "u")
                foreach (var layer in Union(left, 32, 32, high))
                    yield return layer;
            else
                yield return new(Colour(mark[1]), Mark(mark[0][0], places, isAlone: stripes.Length == 1));
        }
    }

    /// <param name="at">Where it stands and how large it is; empty for its usual place, which is larger where it stands alone.</param>
    static PathsD Mark(char kind, double[] at, bool isAlone)
    {
        double Place(int number, double usual) => number < at.Length ? at[number] : usual;
        var (x, y, size) = (Place(0, 32), Place(1, 32), Place(2, kind == 'o' ? isAlone ? 12 : 6 : isAlone ? 13 : 8));
        return kind switch
        {
            '+' => Cross(24, Place(0, 11)),
            'x' => Cross(32, Place(0, 9)),
            'o' => Disc(x, y, size),
            '*' => Star(x, y, size, size * 0.4, 5),
            's' => Star(x, y, size, size * 0.62, 12),
            'c' => Crescent(x, y, size),
            'e' => Eagle(x, y, Place(2, 1)),
            't' => Poly(0, left, low, Place(0, 28), 32, left, high),
            '/' => Stroke(Place(0, 9), left, low, right, high),
            '\\' => Stroke(Place(0, 9), left, high, right, low),
            'w' => Poly(0, left, low, 15, low, 23, 15.2, 15, 19.4, 23, 23.6, 15, 27.8, 23, 32, 15, 36.2, 23, 40.4, 15, 44.6, 23, 48.8, 15, high, left, high),
            'b' => Box(at[0], at[1], at[2], at[3]),
            _ => Poly(0, at),
        };
    }

    /// <summary>With spread wings.</summary>
    static PathsD Eagle(double x, double y, double size)
    {
        double[] corners = [0, -15, 6, -8, 14, -11, 11, 0, 17, 9, 8, 6, 5, 14, 0, 9, -5, 14, -8, 6, -17, 9, -11, 0, -14, -11, -6, -8];
        return Poly(0, [.. corners.Select((corner, number) => (number % 2 == 0 ? x : y) + corner * size)]);
    }

    static PathsD Cross(double x, double width) => Box(x - width / 2, low, x + width / 2, high).Add(Box(left, 32 - width / 2, right, 32 + width / 2));
    static PathsD Crescent(double x, double y, double radius) => Disc(x, y, radius).Cut(Disc(x + radius * 0.29, y, radius * 0.8));

    static IEnumerable<Icon.Layer> Union(double left, double low, double right, double high)
    {
        var (x, y, size) = ((left + right) / 2, (low + high) / 2, (high - low) / 42);
        yield return new(Colour(0x012169), Box(left, low, right, high));
        yield return White(Saltire(9));
        yield return Red(Saltire(3.4));
        yield return White(Upright(13));
        yield return Red(Upright(7.5));

        PathsD Saltire(double width) => Stroke(width * size, left, low, right, high).Add(Stroke(width * size, left, high, right, low)).Within(Box(left, low, right, high));
        PathsD Upright(double width) => Box(x - width * size / 2, low, x + width * size / 2, high).Add(Box(left, y - width * size / 2, right, y + width * size / 2));
    }

    static Icon Sewn(params Icon.Layer[] layers) => new(
    [
        new Icon.Layer(Colour(0x2B2440), cloth.Grow(2.4), IsShaded: false),
        .. layers.Select(layer => layer with { Shape = layer.Shape.Within(cloth) })
    ]);

    static Icon.Layer White(PathsD shape) => new(Colour(0xF8F4EE), shape);
    static Icon.Layer Red(PathsD shape) => new(Colour(0xD02A3A), shape);
    static Colour Colour(uint rgb) => rgb;
    static Colour Colour(string rgb) => uint.Parse(rgb, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
}

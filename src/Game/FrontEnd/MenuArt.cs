namespace OrvoFootball;

/// <summary>The drawings on the cards of the main menu.</summary>
static class MenuArt {
    /// <summary>A part of a drawing: its shape, its color, and its color while the card has the focus.</summary>
    internal readonly record struct Part(Icon Icon, Color Color, Color Lit);

    /// <summary>Side lengths of the squares that the drawings are made on.</summary>
    internal const float Wide = 216, High = 224, Field = 304;
    static readonly Color Light = Theme.Soft;
    static readonly Color Accent = Theme.Sky;
    static readonly Color DarkBlue = Color.FromBytes(15, 32, 48);
    static readonly Color Red = Color.FromBytes(184, 31, 49);

    // ---- the top row

    internal static readonly Icon Trophy = new(
        "M 6 2 L 18 2 L 18 5 L 22 5 L 22 8 C 22 11 20 13 17 13.2 C 16.2 14.8 14.8 15.8 13 16 L 13 19 L 17 19 "
        + "L 17 22 L 7 22 L 7 19 L 11 19 L 11 16 C 9.2 15.8 7.8 14.8 7 13.2 C 4 13 2 11 2 8 L 2 5 L 6 5 Z "
        + "M 6 7 L 4 7 L 4 8 C 4 9.5 4.8 10.5 6.2 11 Z M 18 7 L 18 11 C 19.4 10.5 20 9.5 20 8 L 20 7 Z");
    internal static readonly Icon Ball = new(
        "M 3 21 C 1 11 11 1 21 3 C 23 13 13 23 3 21 Z "
        + "M 8.5 17.5 L 9.9 16.1 L 11 17.2 L 12.5 15.7 L 11.4 14.6 L 12.7 13.3 L 13.8 14.4 L 15.3 12.9 L 14.2 11.8 "
        + "L 15.6 10.4 L 16.8 11.6 L 18 10.4 L 15.2 7.6 L 14 8.8 L 15.3 10.1 L 13.9 11.5 L 12.8 10.4 L 11.3 11.9 "
        + "L 12.4 13 L 11.1 14.3 L 10 13.2 L 8.5 14.7 L 9.6 15.8 L 8.2 17.2 Z");
    internal static readonly Icon Shirt = new(
        "M 8 2 C 9 4 15 4 16 2 L 22 6 L 19.5 11 L 17 10 L 17 22 L 7 22 L 7 10 L 4.5 11 L 2 6 Z "
        + "M 11 9 L 11 18 L 13.6 18 L 13.6 9 Z");
    internal static readonly Icon Sliders = new(
        "M 2 5 L 12 5 L 12 3 L 16 3 L 16 5 L 22 5 L 22 8 L 16 8 L 16 10 L 12 10 L 12 8 L 2 8 Z "
        + "M 2 11 L 5 11 L 5 9 L 9 9 L 9 11 L 22 11 L 22 14 L 9 14 L 9 16 L 5 16 L 5 14 L 2 14 Z "
        + "M 2 17 L 14 17 L 14 15 L 18 15 L 18 17 L 22 17 L 22 20 L 18 20 L 18 22 L 14 22 L 14 20 L 2 20 Z");

    // ---- play now

    internal static readonly Part[] Exhibition = [
        Filled(
            "M 67 100 C 73 82 151 82 157 100 L 163 148 L 145 151 L 139 124 L 136 202 L 88 202 L 85 124 L 79 151 "
            + "L 61 148 Z O 112 61 19.5",
            Light, Wide),
    ];
    internal static readonly Part[] TwoPlayers = [
        Filled(
            "M 36.5 114 C 41.5 99 106.5 99 111.5 114 L 116.5 154 L 101.5 156.5 L 96.5 134 L 94 199 L 54 199 "
            + "L 51.5 134 L 46.5 156.5 L 31.5 154 Z O 74 81.5 16.25",
            Light, Wide),
        Filled(
            "M 112.5 114 C 117.5 99 182.5 99 187.5 114 L 192.5 154 L 177.5 156.5 L 172.5 134 L 170 199 L 130 199 "
            + "L 127.5 134 L 122.5 156.5 L 107.5 154 Z O 150 81.5 16.25",
            Accent, Wide),
    ];
    internal static readonly Part[] TwoCoaches = [
        Lines("O 56 146 11 O 92 146 11 M 56 132 L 56 84 L 92 56", 6, Light, Wide),
        Lines(
            "M 128 60 L 148 80 M 148 60 L 128 80 M 164 60 L 184 80 M 184 60 L 164 80 M 174 88 L 174 124 L 144 148",
            6, Accent, Wide),
    ];
    internal static readonly Part[] Coach = [
        Lines("O 72 156 13 M 72 140 L 72 92 C 72 66 112 76 128 52", 7, Light, Wide),
        Filled("M 118 46 L 142 36 L 138 62 Z", Light, Wide),
        Lines("M 140 130 L 168 158 M 168 130 L 140 158", 7, Accent, Wide),
    ];
    internal static readonly Part[] Spectate = [
        Filled("M 36 70 L 188 70 L 188 162 L 36 162 Z M 92 172 L 132 172 L 132 182 L 92 182 Z", Light, Wide),
        Unchanging("M 44 78 L 180 78 L 180 154 L 44 154 Z", DarkBlue, Wide),
        Unchanging("M 44 124 L 180 124 L 180 154 L 44 154 Z", Color.FromBytes(34, 142, 24), Wide),
        Unchanging("M 100 96 L 128 113 L 100 130 Z", Color.White, Wide),
    ];

    // ---- settings

    internal static readonly Part[] Audio = [
        Filled("M 56 98 L 86 98 L 124 66 L 124 182 L 86 150 L 56 150 Z", Light),
        Lines("M 142 96 Q 162 124 142 152 M 160 78 Q 196 124 160 170", 9, Accent),
    ];
    internal static readonly Part[] Video = [
        Filled("M 40 84 L 144 84 L 144 164 L 40 164 Z", Light),
        Filled("M 152 112 L 188 88 L 188 160 L 152 136 Z", Accent),
        Unchanging("O 92 124 22", DarkBlue),
        Unchanging("O 92 124 10", Accent),
    ];
    internal static readonly Part[] Game = [
        Lines("O 112 130 54", 10, Light),
        Filled("M 98 54 L 126 54 L 126 68 L 98 68 Z", Light),
        Lines("M 112 96 L 112 130 L 138 146", 9, Accent),
    ];
    internal static readonly Part[] Penalty = [
        Filled("M 70 62 L 80 62 L 80 192 L 70 192 Z", Light),
        Unchanging("M 84 66 L 166 66 L 146 98 L 166 130 L 84 130 Z", Theme.Warn),
    ];
    internal static readonly Part[] Data = [
        Filled(
            "M 52 70 L 172 70 L 172 100 L 52 100 Z M 52 110 L 172 110 L 172 140 L 52 140 Z "
            + "M 52 150 L 172 150 L 172 180 L 52 180 Z",
            Light),
        Filled(
            "M 138 80 L 160 80 L 160 90 L 138 90 Z M 138 120 L 160 120 L 160 130 L 138 130 Z "
            + "M 138 160 L 160 160 L 160 170 L 138 170 Z",
            Theme.Blue) with { Lit = Red },
    ];

    // ---- create

    static readonly Color BrightRed = Color.FromBytes(241, 15, 15);
    internal static readonly Part[] Routes = [
        Filled("O 232 222 10 O 262 222 10 O 292 222 10 O 322 222 10 O 352 222 10 O 292 276 10", Color.White, Field),
        Lines(
            "M 60 222 L 60 92 L 150 92 M 388 222 L 388 140 L 470 60 M 524 222 L 524 40 M 252 276 L 206 252 L 120 252",
            6, Theme.Warn, Field) with { Lit = Theme.Warn },
        Unchanging(
            "O 60 222 9 M 142.8 80 L 166.8 92 L 142.8 104 Z O 388 222 9 "
            + "M 456.47 56.44 L 482.03 48.27 L 473.23 73.62 Z O 524 222 9 M 512 47.2 L 524 23.2 L 536 47.2 Z "
            + "O 252 276 9 M 127.2 264 L 103.2 252 L 127.2 240 Z",
            Theme.Warn, Field),
        Lines("M 156 228 L 156 176 L 366 112", 6, BrightRed, Field),
        Filled("O 156 228 9 M 355.61 102.62 L 382.07 107.1 L 362.61 125.58 Z", BrightRed, Field),
    ];

    /// <summary>A part that turns white while the card has the focus.</summary>
    static Part Filled(string path, Color color, float side = High) => new(new(path, side), color, Color.White);
    static Part Unchanging(string path, Color color, float side = High) => new(new(path, side), color, color);
    static Part Lines(string path, float width, Color color, float side = High) =>
        new(new(path, side, width), color, Color.White);
}

namespace OrvoFootball;

/// <summary>The icons of the editors.</summary>
static class EditorIcons {
    const float IconSize = 20;

    internal static readonly Icon Pen = Draw(
        "M 2 18 L 3 13 L 13 3 L 17 7 L 7 17 Z M 14 2 L 18 6 L 19 5 C 20 4 16 0 15 1 Z");
    internal static readonly Icon Colors = Draw(
        "M 1 3 H 7 L 5.5 17 H -0.5 Z M 8 3 H 13 L 11.5 17 H 6.5 Z M 14 3 H 20 L 18.5 17 H 12.5 Z");
    internal static readonly Icon Shield = Draw(
        "M 10 1 L 18 4 V 10 C 18 15 14 18 10 19.5 C 6 18 2 15 2 10 V 4 Z "
        + "M 10 5 L 8.5 8.5 L 5 9 L 7.5 11.5 L 7 15 L 10 13 L 13 15 L 12.5 11.5 L 15 9 L 11.5 8.5 Z");
    internal static readonly Icon Shirt = Draw(
        "M 6.5 2 C 7.5 4 12.5 4 13.5 2 L 19 5 L 17 9.5 L 14.5 8.5 V 18 H 5.5 V 8.5 L 3 9.5 L 1 5 Z");
    internal static readonly Icon Men = Draw(
        "O 7 6 3 O 14 7.5 2.5 M 1.5 17 V 13 C 1.5 11 4 10 7 10 C 10 10 12.5 11 12.5 13 V 17 Z "
        + "M 14 17 V 12.8 C 14 12 13.6 11.4 13 11 C 16 10.6 18.5 11.6 18.5 13.5 V 17 Z");
    internal static readonly Icon Field = Draw(
        "M 2 3 H 18 V 17 H 2 Z M 4 5 V 8 H 16 V 5 Z M 4 10 V 15 H 7 V 10 Z M 9 10 V 15 H 16 V 10 Z");
    internal static readonly Icon Calls = Draw(
        "M 1 3 L 9 10 L 1 17 Z M 10 3 L 18 10 L 10 17 Z");
    internal static readonly Icon Book = Draw(
        "M 3 2 H 17 V 5 H 3 Z M 3 8 H 17 V 11 H 3 Z M 3 14 H 11 V 17 H 3 Z "
        + "M 13 13 L 16 18 L 19 10 H 17 L 15.5 14.5 L 14.5 13 Z");
    internal static readonly Icon Plus = Draw(
        "M 8 2 H 12 V 8 H 18 V 12 H 12 V 18 H 8 V 12 H 2 V 8 H 8 Z");

    static Icon Draw(string path) => new(path, IconSize);
}

using System.Globalization;

namespace OrvoFootball.Tools.Sounds;

/// <summary>
/// A note as it is played, in sixteenths from the start of the piece. Pitch counts half tones; 69 is A4.
/// </summary>
sealed record Note(string Player, double Step, double Steps, int Pitch, double Force, double DB) {
    public bool IsOpen { get; init; }
    /// <summary>Length in ms, which depends on the tempo.</summary>
    public double Ms { get; init; }
}

/// <summary>
/// A piece of music as text:
/// <code>
/// title, tempo (quarters a minute), scale (its seven notes), form (order of the sections)
/// beat NAME ....X.......X...     one sign a sixteenth, 16 a bar; "-" holds the note before
/// tune NAME D4.3! A4.3 -.2 | ... note.sixteenths; "!" is an accent, "-" a rest; "|" must fall on a bar line
/// [NAME BARS DB]                 a section and its level; "-7>-2" swells over the section
/// chords Dm . Bb,C               one a bar, "." is the same again, "," half a bar each; repeated to fill the section
/// PLAYER DB NAME NAME*3 rest     beats or tunes in turn, repeated to fill; "+12" moves by half tones, "_" is a second
/// voice
/// </code>
/// Signs for drums: X loud, x normal, o soft, O an open hat, r a roll. Signs for other instruments: 1 to 9 for that
/// step above the chord's root,
/// c for all notes of the chord, C for the same, but loud. " # " begins a remark.
/// </summary>
sealed partial class Score {
    public const int Bar = 16;

    readonly Dictionary<string, string> beats = [];
    readonly Dictionary<string, IReadOnlyList<TuneNote>> tunes = [];
    readonly Dictionary<string, Section> sections = [];
    Scale scale = new("C D E F G A B");
    string[] form = [];

    /// <summary>A note of a tune, with its place from the tune's start. A rest has no pitch.</summary>
    readonly record struct TuneNote(int Step, int Steps, int? Pitch, bool IsAccent);

    sealed record Section(int Bars, double From, double To) {
        public List<Chord> Chords { get; } = [];
        public List<(string Player, double DB, string[] Parts)> Lines { get; } = [];
        public Chord At(double step) => Chords[(int)(step * 2 / Bar) % Chords.Count];
        public double Level(double step) => From + (To - From) * step / (Bars * Bar);
    }

    public string Title { get; private set; } = "";
    public double Tempo { get; private set; }
    public int Bars { get; private set; }
    public IReadOnlyList<Note> Notes { get; }

    public Score(string text) {
        Section? open = null;
        foreach (string line in text.Split('\n').Select(l => (" " + l).Split(" # ")[0].Trim())) {
            if (line.Length == 0) continue;
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            string rest = line[words[0].Length..].Trim();
            if (words[0] == "title") Title = rest;
            else if (words[0] == "tempo") Tempo = Number(rest);
            else if (words[0] == "scale") scale = new(rest);
            else if (words[0] == "form") form = words[1..];
            else if (words[0] == "beat") beats[words[1]] = Beat(words[1], words[2]);
            else if (words[0] == "tune") tunes[words[1]] = Tune(words[1], words[2..]);
            else if (line[0] == '[') open = sections[words[0][1..]] = ReadSection(words);
            else if (open is null) throw Fault($"'{line}' stands in no section");
            else if (words[0] == "chords") ReadChords(open, words[1..]);
            else open.Lines.Add((words[0], Number(words[1]), [.. words[2..].SelectMany(Repeated)]));
        }
        Notes = Play();
    }

    static Section ReadSection(string[] words) {
        double[] level = [.. words[2].TrimEnd(']').Split('>').Select(Number)];
        return new((int)Number(words[1]), level[0], level[^1]);
    }

    /// <summary>Reads two chords for each bar, one for each half.</summary>
    static void ReadChords(Section section, string[] words) {
        foreach (string word in words) {
            string[] halves = word.Split(',');
            foreach (string half in new[] { halves[0], halves[^1] })
                section.Chords.Add(half == "." ? section.Chords[^1] : new Chord(half));
        }
    }

    static IEnumerable<string> Repeated(string word) {
        string[] parts = word.Split('*');
        return Enumerable.Repeat(parts[0], parts.Length == 1 ? 1 : (int)Number(parts[1]));
    }

    static string Beat(string name, string signs) =>
        signs.Length % Bar == 0 ? signs : throw Fault($"{name} is no full bar");

    static IReadOnlyList<TuneNote> Tune(string name, string[] words) {
        var tune = new List<TuneNote>();
        int step = 0;
        foreach (string word in words) {
            if (word == "|") {
                if (step % Bar != 0) throw Fault($"a bar of {name} has {step % Bar} sixteenths");
                continue;
            }
            string[] parts = word.TrimEnd('!').Split('.');
            int steps = (int)Number(parts[1]);
            int? pitch = parts[0] == "-" ? null : Scale.Pitch(parts[0][..^1]) + 12 * (parts[0][^1] - '0' + 1);
            tune.Add(new(step, steps, pitch, IsAccent: word[^1] == '!'));
            step += steps;
        }
        return step % Bar == 0 ? tune : throw Fault($"{name} is no full bar");
    }

    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
    static FormatException Fault(string what) => new(what);
}

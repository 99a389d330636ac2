/*
 * Expands the form of a score section by section into one flat list of notes, which the
 * constructor stores after it has read the whole text. For each line of a section, an iterator
 * repeats the player's parts and hands each one to the reader for strokes, for steps above a
 * chord, or for tunes. These count steps from the section's start and leave the level at 0; the
 * outer loop then shifts, cuts and levels each note.
 */
namespace OrvoFootball.Tools.Sounds;

/// <summary>Turns the text of a score into notes.</summary>
sealed partial class Score {
    /// <summary>
    /// Runs once, since it adds to Bars as it goes. Orchestra seeds its random numbers with a
    /// note's place in this list, so another order changes the sound.
    /// </summary>
    List<Note> Play() {
        var notes = new List<Note>();
        foreach (var section in form.Select(name => sections[name])) {
            foreach (var (player, dB, parts) in section.Lines) {
                foreach (var note in Play(section, player, parts)) {
                    // Notes are cut at the end of their section.
                    double left = section.Bars * Bar - note.Step;
                    // Parts may overrun: a beat of two bars in a section of three starts again at
                    // step 32, and its strokes from step 48 on are dropped here.
                    if (left <= 0) continue;
                    // Level needs the step within the section: "-7>-2" over four bars gives -4.5
                    // at step 32.
                    notes.Add(note with {
                        Step = Bars * Bar + note.Step,
                        Steps = Math.Min(note.Steps, left),
                        DB = dB + section.Level(note.Step),
                    });
                }
            }
            // Raised only after all lines are done, so that all players of a section start at the
            // same step.
            Bars += section.Bars;
        }
        return notes;
    }

    /// <summary>
    /// All notes of one player in a section. His parts repeat until the section is full. Steps count from its start.
    /// </summary>
    IEnumerable<Note> Play(Section section, string player, string[] parts) {
        int middle = Band.Players[player].Middle;
        for (int step = 0, part = 0; step < section.Bars * Bar; part++) {
            string name = parts[part % parts.Length];
            int sign = name.IndexOfAny(['+', '-']);
            // "riff+12" splits into "riff" and 12. Strokes have no pitch and ignore the shift.
            int shift = sign < 0 ? 0 : (int)Number(name[sign..]);
            string plain = sign < 0 ? name : name[..sign];
            IEnumerable<Note> notes = [];
            int length = Bar;
            if (beats.TryGetValue(plain, out string? beat)) {
                notes = middle == 0 ? Strokes(player, beat, step) : Steps(section, player, beat, step, middle, shift);
                length = beat.Length;
            } else if (tunes.TryGetValue(plain.TrimEnd('_'), out var tune)) {
                notes = Sing(section, player, tune, step, shift, isSecond: plain[^1] == '_');
                length = tune[^1].Step + tune[^1].Steps;
            } else if (plain != "rest") {
                throw Fault($"there is no {plain}");
            }
            foreach (var note in notes) yield return note;
            step += length;
        }
    }

    /// <summary>Each stroke lasts until the next one or the end of its beat.</summary>
    static IEnumerable<Note> Strokes(string player, string beat, int from) {
        for (int i = 0; i < beat.Length; i++) {
            if (beat[i] == '.') continue;
            int next = beat.AsSpan(i + 1).IndexOfAnyExcept('.');
            // In "X.o." both strokes last 2 steps.
            int steps = next < 0 ? beat.Length - i : next + 1;
            if (beat[i] == 'r') {
                // Three strokes a third of a sixteenth apart, the first one strongest.
                for (int k = 0; k < 3; k++) yield return new(player, from + i + k / 3.0, 1, 0, k == 0 ? .5 : .38, 0);
                continue;
            }
            double force = beat[i] switch {
                'X' => 1,
                'o' => .42,
                _ => .72,
            };
            yield return new(player, from + i, steps, 0, force, 0) { IsOpen = beat[i] == 'O' };
        }
    }

    IEnumerable<Note> Steps(Section section, string player, string beat, int from, int middle, int shift) {
        for (int i = 0; i < beat.Length; i++) {
            if (beat[i] is '.' or '-') continue;
            int end = i + 1;
            while (end < beat.Length && beat[end] == '-') end++;
            for (int at = i; at < end;) {
                // A held note is played again where the chord changes.
                var chord = section.At(from + at);
                // With chords "Bb,C", a note held for a whole bar becomes two of 8 steps.
                int until = at + 1;
                while (until < end && section.At(from + until) == chord) until++;
                bool isChord = beat[i] is 'c' or 'C';
                double force = beat[i] switch {
                    'C' => 1,
                    'c' => .75,
                    _ when i % 4 == 0 => .82,
                    _ => .68,
                };
                int[] pitches = isChord ? chord.Around(middle) : [chord.Step(beat[i] - '0', middle, scale)];
                foreach (int pitch in pitches) yield return new(player, from + at, until - at, pitch + shift, force, 0);
                at = until;
            }
        }
    }

    static IEnumerable<Note> Sing(Section section, string player, IReadOnlyList<TuneNote> tune, int from, int shift,
        bool isSecond) {
        foreach (var (step, steps, pitch, isAccent) in tune) {
            // A rest yields nothing, but later notes already have its length in their steps.
            if (pitch is not { } own) continue;
            int sung = isSecond ? section.At(from + step).Below(own) : own;
            yield return new(player, from + step, steps, sung + shift, isAccent ? 1 : .8, 0);
        }
    }

    /// <summary>Places where two notes 1, 11 or 13 half tones apart sound together for longer than an eighth.</summary>
    public IEnumerable<string> Clashes() {
        // Sorting by start lets the inner loop stop at the first note that overlaps by 2 steps or
        // less.
        Note[] notes = [.. Notes.Where(n => !Band.Players[n.Player].IsDrum).OrderBy(n => n.Step)];
        for (int i = 0; i < notes.Length; i++) {
            for (int j = i + 1; j < notes.Length && notes[j].Step + 2 < notes[i].Step + notes[i].Steps; j++) {
                if (notes[j].Steps > 2 && Math.Abs(notes[i].Pitch - notes[j].Pitch) is 1 or 11 or 13)
                    yield return $"bar {1 + (int)notes[j].Step / Bar}: {notes[i].Player} and {notes[j].Player}";
            }
        }
    }
}

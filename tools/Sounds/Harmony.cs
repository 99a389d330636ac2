namespace OrvoFootball.Tools.Sounds;

/// <summary>The seven notes of a key, as pitch classes: 0 is C.</summary>
sealed class Scale(string notes) {
    readonly int[] steps = [.. notes.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Pitch)];

    /// <summary>Half tones from the root up to the n-th step of the scale.</summary>
    public int Above(int root, int n) {
        int at = Array.IndexOf(steps, root) + n - 1;
        return (steps[at % 7] - root + 12) % 12 + 12 * ((n - 1) / 7);
    }

    /// <summary>"Eb" is 3, "F#" is 6.</summary>
    public static int Pitch(string name) => "C D EF G A B".IndexOf(name[0]) + name[1..].Sum(c => c == '#' ? 1 : -1);
}

/// <summary>A chord by its name: "D" is major, "Dm" minor.</summary>
sealed record Chord(string Name) {
    readonly int root = Scale.Pitch(Name.TrimEnd('m'));
    readonly int third = Name.EndsWith('m') ? 3 : 4;

    static int Near(int pitchClass, int middle) => middle - 6 + ((pitchClass - middle + 6) % 12 + 12) % 12;

    /// <summary>
    /// The chord's notes, each as close as possible to a player's middle note: voices move little between chords.
    /// </summary>
    public int[] Around(int middle) => [Near(root, middle), Near(root + third, middle), Near(root + 7, middle)];

    /// <summary>The n-th step above the root: the chord's note where it has one, otherwise the scale's.</summary>
    public int Step(int n, int middle, Scale scale) {
        int above = n switch {
            1 => 0,
            3 => third,
            5 => 7,
            8 => 12,
            _ => scale.Above(root, n),
        };
        return Near(root, middle) + above;
    }

    /// <summary>The chord's next note that is at least three half tones lower.</summary>
    public int Below(int pitch) {
        int at = pitch - 3;
        while (!Contains(at)) at--;
        return at;
    }

    bool Contains(int pitch) {
        int above = ((pitch - root) % 12 + 12) % 12;
        return above == 0 || above == third || above == 7;
    }
}

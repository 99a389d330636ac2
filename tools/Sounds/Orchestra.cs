namespace OrvoFootball.Tools.Sounds;

/// <summary>Plays a score: drums, other instruments, and the echo of their hall.</summary>
static class Orchestra {
    const double EchoMs = 2600;

    public static Mix Play(Score score) {
        double step = 15000 / score.Tempo;
        double ms = score.Bars * Score.Bar * step + EchoMs;
        Mix drums = new(ms);
        Mix players = new(ms);
        Mix hall = new(ms);
        var kicks = new List<(double At, double Force)>();
        var sounds = score.Notes.AsParallel().AsOrdered()
            .WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select((note, number) => Play(note, number, step));
        foreach (var (at, note, sound) in sounds) {
            var player = Band.Players[note.Player];
            double gain = Signal.Gain(player.DB + note.DB) * note.Force;
            (player.IsDrum ? drums : players).Sum(at, sound, gain, player.Pan);
            hall.Sum(at, sound, gain * player.Hall, .6 * player.Pan);
            if (note.Player == "kick") kicks.Add((at, note.Force));
        }
        foreach (var (at, force) in kicks) {
            Duck(players, at, force);
            Duck(hall, at, force);
        }
        hall.Each(side => side.High(180)).Hall(1.7, 1.1, 5200, 0, 1, 18);
        drums.Left.Put(0, players.Left, 1).Put(0, hall.Left, 1);
        drums.Right.Put(0, players.Right, 1).Put(0, hall.Right, 1);
        return drums;
    }

    /// <summary>
    /// Plays one note, a little early or late. Random numbers depend only on the note's number, so any core can play it
    /// with the same result.
    /// </summary>
    /// <param name="step">Length of a sixteenth in ms.</param>
    static (double At, Note Note, Signal Sound) Play(Note note, int number, double step) {
        Signal.Chance = new Random(number);
        double at = 10 + step * note.Step + Signal.Random(-4, 4);
        var played = note with {
            Force = Math.Clamp(note.Force + Signal.Random(-.05, .05), .2, 1),
            Ms = step * note.Steps,
        };
        return (at, played, Band.Players[note.Player].Play(played).Normalize());
    }

    /// <summary>Turns the other instruments down for a moment, so that the kick drum comes through.</summary>
    static void Duck(Mix mix, double at, double force) {
        int from = (int)(at * Signal.PerMs);
        int count = Math.Min((int)(200 * Signal.PerMs), mix.Count - from);
        for (int i = 0; i < count; i++) {
            double gain = 1 - .22 * force * Math.Exp(-i / Signal.PerMs / 70);
            mix.Left.Samples[from + i] *= gain;
            mix.Right.Samples[from + i] *= gain;
        }
    }
}

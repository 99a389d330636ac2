using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// What is heard of a sound on the field: a microphone goes with the ball, and the side from which a sound comes is that of the picture. Hard hits are
/// louder and lower, and no two starts of a clip sound alike.
/// </summary>
sealed class FieldMicrophone {
    /// <summary>Up to so far from the ball, in units, all is heard fully.</summary>
    const float Near = 12 * FieldManager.ONE_YARD;
    const float Softest = 0.125f, Width = 0.7f, VoiceWidth = 0.3f;
    /// <summary>Sounds of a kind that begin within so many seconds are one noise: each is a little softer than the one before.</summary>
    const double Together = 0.15;
    const int MostTogether = 4;

    readonly Random chance = new(1);
    readonly List<(string Family, double At)> starts = [];

    static bool IsQuarterback(SoundSource source) => BallManager.instance is { } ball && ball.qbAudioSource == source;

    /// <summary>How loud and how high a sound begins.</summary>
    internal (float Level, float Pitch) Strike(SoundSource source, double now) {
        string family = Path.GetDirectoryName(source.Playing!.Path)!;
        starts.RemoveAll(start => now - start.At > Together);
        int others = Math.Min(MostTogether, starts.Count(start => start.Family == family));
        starts.Add((family, now));
        if (IsQuarterback(source)) return (1, source.Pitch * VoiceOf(Game.OffensiveQB));
        float pitch = 1.06f - 0.15f * source.Force + 0.06f * (chance.NextSingle() - 0.5f);
        return ((0.5f + 0.75f * source.Force) * MathF.Pow(10, -1.5f * others / 20), source.Pitch * pitch);
    }

    /// <summary>Each quarterback has a voice of his own, and keeps it wherever he plays: his name gives it.</summary>
    static float VoiceOf(PlayerAI man) => 0.94f + 0.02f * ((man.firstName + man.lastName).Aggregate(17u, (hash, letter) => 31 * hash + letter) % 7);

    /// <summary>How much of a sound arrives, and from which side.</summary>
    internal static (float Level, float Side) Hear(SoundSource source) {
        if (!source.HasPlace || CameraMovement.instance is not { } camera || BallManager.instance is not { } ball) return (1, 0);
        var (place, lens) = (source.Node.Position, camera.Lens);
        float away = Vector3.Distance(place, ball.Node.Position);
        float side = lens.ToScreen(place, out var seen) ? Math.Clamp(2 * seen.X / Theme.Screen.X - 1, -1, 1)
            : Math.Sign(Vector3.Dot(place - lens.Eye, lens.Right));
        return (Math.Clamp(Near / Math.Max(away, 0.01f), Softest, 1), side * (IsQuarterback(source) ? VoiceWidth : Width));
    }
}

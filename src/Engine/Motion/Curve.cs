namespace OrvoFootball.Engine;

/// <summary>
/// A value that changes along straight lines from point to point; level before the first and after the last.
/// </summary>
readonly struct Curve((float At, float Value)[] points) {
    readonly (float At, float Value)[] points = points;

    public float this[float at] {
        get {
            var line = points;
            if (at <= line[0].At) return line[0].Value;
            for (int i = 1; i < line.Length; i++) {
                if (at > line[i].At) continue;
                var from = line[i - 1];
                var to = line[i];
                return from.Value + (to.Value - from.Value) * (at - from.At) / (to.At - from.At);
            }
            return line[^1].Value;
        }
    }
}

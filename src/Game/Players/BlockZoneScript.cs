namespace OrvoFootball;

/// <summary>
/// Spots for the blockers who run with the ball carrier in the open field. They move with him, and are turned toward
/// the goal that he attacks.
/// </summary>
public sealed class BlockZoneScript {
    /// <summary>Offsets from the carrier, in units: x to the right, y toward the goal that he attacks.</summary>
    static readonly Vector2[] spotOffsets = [
        new(0, -0.3f),
        new(0.9f, -0.5f), new(-0.9f, -0.5f),
        new(1.8f, -0.8f), new(-1.8f, -0.8f),
        new(0.5f, -1.2f), new(-0.5f, -1.2f),
    ];

    public readonly Node zone = new() { Name = "Block Zone" };
    public readonly Node[] blockPos;
    public readonly bool[] blockPosFilled = new bool[spotOffsets.Length];

    public BlockZoneScript() =>
        blockPos = [.. spotOffsets.Select(place => new Node {
            Parent = zone,
            LocalPosition = new(place.X, 0, place.Y)
        })];

    /// <summary>
    /// Reserves the best free spot for a man at this position, and returns its number: the first if none is free.
    /// </summary>
    public int FindBlockPosition(Vector3 position) {
        // On a return, a blocker far from the carrier runs after him, without taking a spot from others.
        if (Game.IsTurnover && Vector3.Distance(position, blockPos[0].Position) > 15) return 0;
        int chosen = 0;
        float best = 50;
        for (int i = 0; i < blockPos.Length; i++) {
            if (blockPosFilled[i]) continue;
            float score = 0.5f * i + Vector3.Distance(position, blockPos[i].Position);
            if (score >= best) continue;
            best = score;
            chosen = i;
        }
        blockPosFilled[chosen] = true;
        return chosen;
    }

    /// <summary>Frees all spots for a new play.</summary>
    public void Clear() => Array.Clear(blockPosFilled);
}

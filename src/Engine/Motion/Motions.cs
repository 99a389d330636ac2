namespace OrvoFootball.Engine;

/// <summary>The motion library: the skeleton and the key poses, read from texts. It never changes once read, so all games share one.</summary>
public sealed class Motions {
    readonly Dictionary<string, Pose> poses = [];

    /// <summary>Reads the texts in the given order; what a thing is made from stands before it.</summary>
    public Motions(IEnumerable<(string File, string Text)> texts) {
        foreach (var (file, text) in texts) {
            foreach (var block in MotionText.Read(file, text)) Take(block);
        }
        if (Skeleton is null) throw new MotionException("The motion library has no skeleton.");
    }

    public Skeleton Skeleton { get; private set; } = null!;
    public IReadOnlyCollection<Pose> Poses => poses.Values;

    /// <summary>A key pose by its name; <c>name~</c> is its mirror.</summary>
    public Pose? Pose(string name) {
        if (poses.TryGetValue(name, out var pose)) return pose;
        return name.EndsWith('~') ? Pose(name[..^1])?.Mirrored() : null;
    }

    /// <summary>All texts of a folder.</summary>
    public static Motions Open(string folder) => new(Directory.GetFiles(folder, "*.txt")
        .OrderBy(path => Path.GetFileName(path) == "skeleton.txt" ? "" : Path.GetFileName(path), StringComparer.Ordinal)
        .Select(path => (Path.GetFileName(path), File.ReadAllText(path))));

    void Take(MotionBlock block) {
        if (block.Kind == "skeleton") Skeleton = new Skeleton(block);
        else if (Skeleton is null) throw block.Head.Wrong("the skeleton comes first");
        else if (block.Kind == "pose") TakePose(block);
        else throw block.Head.Wrong($"'{block.Kind}' is nothing known");
    }

    void TakePose(MotionBlock block) {
        var names = block.Name.Split(':', StringSplitOptions.TrimEntries);
        var from = names.Length < 2 ? null : Pose(names[1]) ?? throw block.Head.Wrong($"there is no pose '{names[1]}' above");
        if (!poses.TryAdd(names[0], Engine.Pose.Read(block, Skeleton, names[0], from))) throw block.Head.Wrong($"the pose '{names[0]}' is there already");
    }
}

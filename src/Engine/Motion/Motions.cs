using System.Collections.Concurrent;
using System.Collections.Frozen;

namespace OrvoFootball.Engine;

/// <summary>
/// The clips that one kind of body plays: the one it starts with, the requests that lead to others, and the overlays.
/// </summary>
sealed record Machine(Clip Start, Rule[] Requests, Overlay[] Overlays) {
    /// <summary>For each parameter, whether an overlay depends on it.</summary>
    public required bool[] AffectsOverlay { get; init; }
}

/// <summary>
/// The motion library, read from texts: skeleton, key poses, parameters, tables, clips, and the machines that lead from
/// clip to clip. It never changes once read, so all games share one.
/// </summary>
public sealed class Motions {
    static readonly ConcurrentDictionary<string, Lazy<Motions>> LibrariesByFolder = [];

    readonly Dictionary<string, Pose> poses = [];
    readonly ConcurrentDictionary<Pose, Pose> mirroredPoses = [];
    readonly Dictionary<string, MotionTable> tables = [];
    readonly Dictionary<string, int> parameterIndexes = [];
    readonly List<float> startValues = [];
    readonly HashSet<int> triggers = [];
    readonly Dictionary<string, string[]> terms = [];
    readonly Dictionary<string, MotionBlock> clipTexts = [], parts = [], machineTexts = [], overlayTexts = [];
    readonly Dictionary<string, Machine> machines = [];
    readonly List<MotionLine> neededStates = [];

    /// <summary>
    /// Reads the texts in the given order. A pose or a clip has to come after the one that it is based on.
    /// </summary>
    public Motions(IEnumerable<(string File, string Text)> texts) {
        var blocks = texts.SelectMany(t => MotionText.Read(t.File, t.Text));
        foreach (var block in blocks.OrderBy(b => b.Kind == "skeleton" ? 0 : 1)) ReadBlock(block);
        if (Skeleton is null) throw new MotionException("The motion library has no skeleton.");
        ParametersById = parameterIndexes.ToFrozenDictionary(p => Animator.Id(p.Key), p => p.Value);

        Spine = Skeleton.Find("Spine");
        Chest = Skeleton.Find("Chest");
        Head = Skeleton.Find("Head");
        RightArm = Skeleton.Find("UpperArmR");
        LeftArm = Skeleton.Find("UpperArmL");
        RightHand = Skeleton.Find("HandR");
        LeftHand = Skeleton.Find("HandL");
        RightThigh = Skeleton.Find("ThighR");
        LeftThigh = Skeleton.Find("ThighL");
        AboveWaist = Spine >= 0 ? Skeleton.Below(Spine) : [];
        Legs = [.. Enumerable.Range(1, Skeleton.Joints.Count - 1).Except(AboveWaist)];

        var conditions = new ConditionReader(name => parameterIndexes.GetValueOrDefault(name, -1), terms);
        var builder = new ClipBuilder(this, clipTexts, parts, conditions);
        foreach (var (name, block) in machineTexts) machines.Add(name, BuildMachine(block, builder, conditions));
        builder.MakeRest();
        Clips = builder.Clips;
        States = builder.Clips.SelectMany(c => new[] { c.Id, c.Group }).ToFrozenSet();
        foreach (var line in neededStates) {
            string state = line.Rest(0);
            if (!HasState(Animator.Id("Base Layer." + state))) throw line.Wrong($"the state '{state}' is missing");
        }
    }

    public Skeleton Skeleton { get; private set; } = null!;
    public IReadOnlyCollection<Pose> Poses => poses.Values;
    /// <summary>The spine, and all joints that hang on it.</summary>
    internal int[] AboveWaist { get; }
    internal int[] Legs { get; }
    internal int Spine { get; }
    internal int Chest { get; }
    internal int Head { get; }
    internal int RightArm { get; }
    internal int LeftArm { get; }
    internal int RightHand { get; }
    internal int LeftHand { get; }
    internal int RightThigh { get; }
    internal int LeftThigh { get; }
    internal FrozenDictionary<int, int> ParametersById { get; }
    internal IReadOnlyList<float> Starts => startValues;
    internal IReadOnlyCollection<int> Triggers => triggers;
    internal FrozenSet<int> States { get; }
    internal IReadOnlyCollection<Clip> Clips { get; }

    /// <summary>The library made from all texts of a folder. They are read only once for the whole program.</summary>
    public static Motions Open(string folder) =>
        LibrariesByFolder.GetOrAdd(Path.GetFullPath(folder), path => new(() => ReadFolder(path))).Value;

    static Motions ReadFolder(string path) {
        var files = Directory.GetFiles(path, "*.txt").OrderBy(file => Path.GetFileName(file), StringComparer.Ordinal);
        return new(files.Select(file => (Path.GetFileName(file), File.ReadAllText(file))));
    }

    /// <summary>A key pose by its name; <c>name~</c> is its mirror.</summary>
    public Pose? Pose(string name) {
        if (poses.TryGetValue(name, out var pose)) return pose;
        return name.EndsWith('~') && Pose(name[..^1]) is { } seen ? Mirrored(seen) : null;
    }

    internal Pose Mirrored(Pose pose) =>
        mirroredPoses.TryGetValue(pose, out var made) ? made : mirroredPoses[pose] = pose.Mirrored();

    public MotionTable? Table(string name) => tables.GetValueOrDefault(name);

    /// <summary>
    /// Whether there is a state, or a group of states, with this hash of its full name. See <see cref="Animator.Id"/>.
    /// </summary>
    public bool HasState(int state) => States.Contains(state);

    internal Machine Machine(string name) =>
        machines.GetValueOrDefault(name) ?? throw new MotionException($"There is no machine '{name}'.");
    internal int Parameter(MotionLine line, string name) =>
        parameterIndexes.TryGetValue(name, out int at) ? at : throw line.Wrong($"there is no parameter '{name}'");

    void ReadBlock(MotionBlock block) {
        switch (block.Kind) {
            case "skeleton": Skeleton = new Skeleton(block); break;
            case "pose": ReadPose(block); break;
            case "parameters": ReadParameters(block); break;
            case "terms":
                foreach (var line in block.Members) Add(terms, line, line.Words[0], line.Words[1..]);
                break;
            case "states": neededStates.AddRange(block.Members); break;
            case "table":
                var table = new MotionTable(block);
                Add(tables, block.Head, table.Name, table);
                break;
            case "part": Add(parts, block.Head, block.Name, block); break;
            case "clip": ReadClip(block); break;
            case "overlay": Add(overlayTexts, block.Head, block.Name, block); break;
            case "machine": Add(machineTexts, block.Head, block.Name, block); break;
            default: throw block.Head.Wrong($"'{block.Kind}' is nothing known");
        }
    }

    static void Add<T>(Dictionary<string, T> all, MotionLine line, string name, T value) {
        if (!all.TryAdd(name, value)) throw line.Wrong($"'{name}' is there already");
    }

    void ReadPose(MotionBlock block) {
        if (Skeleton is null) throw block.Head.Wrong("there is no skeleton to pose");
        var (name, from) = NameAndBase(block);
        var basis = from is null ? null : Pose(from) ?? throw block.Head.Wrong($"there is no pose '{from}' above");
        Add(poses, block.Head, name, Engine.Pose.Read(block, Skeleton, name, basis));
    }

    /// <summary>
    /// Reads names, each with its starting value if that is not 0: <c>Speed Stance=-1</c>. Those on lines that begin
    /// with "trigger" go back to 0 after one step.
    /// </summary>
    void ReadParameters(MotionBlock block) {
        foreach (var line in block.Members) {
            bool isTrigger = line.Words[0] == "trigger";
            foreach (string word in line.Words[(isTrigger ? 1 : 0)..]) {
                var parts = word.Split('=');
                Add(parameterIndexes, line, parts[0], startValues.Count);
                if (isTrigger) triggers.Add(startValues.Count);
                startValues.Add(parts.Length > 1 ? line.Float(parts[1]) : 0);
            }
        }
    }

    /// <summary><c>clip NAME : BASE</c> has all lines of the base, and its own after them.</summary>
    void ReadClip(MotionBlock block) {
        var (name, from) = NameAndBase(block);
        if (from is not null) {
            if (!clipTexts.TryGetValue(from, out var basis)) throw block.Head.Wrong($"there is no clip '{from}' above");
            block = new(block.Head, [.. basis.Members, .. block.Members]);
        }
        Add(clipTexts, block.Head, name, block);
    }

    static (string Name, string? From) NameAndBase(MotionBlock block) {
        var names = block.Name.Split(':', StringSplitOptions.TrimEntries);
        return (names[0], names.ElementAtOrDefault(1));
    }

    Machine BuildMachine(MotionBlock block, ClipBuilder builder, ConditionReader conditions) {
        Clip? start = null;
        var requests = new List<Rule>();
        var overlays = new List<Overlay>();
        foreach (var line in block.Members) {
            if (line.Words[0] == "start") start = builder.Clip(line, line.Rest(), row: null, isMirrored: false);
            else if (line.Words[0] == "over") overlays.Add(Overlay.Read(OverlayText(line), this, conditions));
            else requests.AddRange(builder.Rules(line, []));
        }
        builder.Finish();
        if (start is null) throw block.Head.Wrong("a machine without a start");

        bool AffectsOverlay(int parameter) =>
            overlays.Exists(overlay => Array.Exists(overlay.If, condition => condition.Parameter == parameter));
        return new(start, [.. requests], [.. overlays]) {
            AffectsOverlay = [.. Enumerable.Range(0, startValues.Count).Select(AffectsOverlay)],
        };
    }

    MotionBlock OverlayText(MotionLine line) =>
        overlayTexts.GetValueOrDefault(line.Rest()) ?? throw line.Wrong($"there is no overlay '{line.Rest()}'");
}

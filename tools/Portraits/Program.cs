/*
 * Pairs 1,114 picture paths (594 players, 520 coaches) with functions that make the men, then
 * drops the paths not asked for. Folders come next, because the parallel workers write straight
 * into them. A man is made only when a worker takes his entry.
 */
using System.Collections.Concurrent;
using OrvoFootball.Tools.Portraits;

if (args.Length == 0) {
    Console.WriteLine("Portraits FOLDER [PART ...]   makes faces for all players and coaches, "
        + "or only those with PART in their path: \"/25.\" is the 26th player of each tone");
    return 2;
}
string folder = args[0];
List<(string Path, Func<Man> Man)> all = [];
for (int tone = 1; tone <= 6; tone++) {
    for (int id = 0; id < 99; id++) {
        // The functions run after the loops have ended, and a for loop shares one variable among
        // its rounds. Without these copies, every player would get id 99.
        int own = tone;
        int number = id;
        all.Add(($"player_portraits/skin_tone_{tone}/{id}.png", () => Man.Player(own, number)));
    }
}
for (int type = 1; type <= 2; type++) {
    for (int id = 0; id < 65; id++) {
        for (int band = 0; band < 4; band++) {
            int own = type;
            int number = id;
            int age = band;
            all.Add(($"coach_portraits/skin_tone_{type}/{id}_{band}.png", () => Man.Coach(own, number, age)));
        }
    }
}
// Matching is case-sensitive, and one PART is enough: "/25." keeps skin_tone_3/25.png but not the
// coach's 25_0.png.
if (args.Length > 1) all.RemoveAll(one => !args[1..].Any(one.Path.Contains));
foreach (string bundle in all.Select(one => Path.GetDirectoryName(one.Path)!).Distinct())
    Directory.CreateDirectory(Path.Combine(folder, bundle));
// Each processor takes the next man as soon as it is free.
var queue = Partitioner.Create(all, EnumerablePartitionerOptions.NoBuffering);
var options = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
Parallel.ForEach(queue, options,
    one => Palette.Write(Path.Combine(folder, one.Path), Portrait.Of(one.Man()), Portrait.Size));
return 0;

using Orvo;

namespace OrvoFootball;

// The playbooks that users wrote.
public sealed partial class ModManager {
    /// <summary>Loads all playbooks that can be read. The log says what is wrong with the others.</summary>
    public static List<CustomPlaybook> LoadCustomPlaybooks() {
        var playbooks = new List<CustomPlaybook>();
        foreach (string file in FilesWith(AppModPath + "Playbooks/", [".txt"])) {
            try {
                playbooks.Add(new([.. AssetManager.ReadPairs(File.ReadAllText(file).Split('\n'))]));
            } catch (Exception failure)
                when (failure is FormatException or IOException or UnauthorizedAccessException) {
                World.Current.Log.Warning($"Could not load playbook at {file}, continuing");
                World.Current.Log.Warning(failure.Message);
            }
        }
        return playbooks;
    }

    /// <summary>Adds the users' playbooks to the lists in which a team finds its playbook by name.</summary>
    static void FillCustomPlaybooks() {
        var plays = Plays.self;
        plays.customOffensivePlaybooks.Clear();
        plays.customDefensivePlaybooks.Clear();
        foreach (var playbook in LoadCustomPlaybooks()) {
            if (playbook.IsOffense) plays.customOffensivePlaybooks.Add(playbook);
            else plays.customDefensivePlaybooks.Add(playbook);
        }
    }
}

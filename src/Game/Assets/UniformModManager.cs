using Utility.Logging;

namespace OrvoFootball;

/// <summary>
/// Reads and writes the uniforms of mod teams. Here, a team's index is that of its folder among the mod teams.
/// </summary>
public static class UniformModManager {
    static string FolderOf(int teamIndex) =>
        $"{TeamModManager.GetTeamPath()}{ModManager.self.GetTeamFolderAt(teamIndex)}/Uniforms/";
    static void WriteToModLog(string failure) => TeamModManager.TeamModsLogger?.Log(LogType.ERROR, failure);

    public static string[] GetUniformFilenames(int teamIndex) =>
        [.. ModManager.FilesWith(FolderOf(teamIndex), ModManager.UniformFileExtensions)];

    /// <summary>The text of a uniform. If it cannot be read, it is empty, and the mod log says so.</summary>
    public static string LoadUniformFile(string fileName) {
        try {
            return File.ReadAllText(fileName);
        } catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) {
            WriteToModLog($"Error loading Uniform File: '{fileName}'");
            return "";
        }
    }

    static IEnumerable<string> PiecesOf(int teamIndex, UniformPiece uniformPiece) =>
        ModManager.FilesWith($"{FolderOf(teamIndex)}{uniformPiece}/", ModManager.ValidExtensions);

    public static string[] GetNamesOfUniformPieces(UniformPiece uniformPiece, int tIndex) =>
        [.. PiecesOf(tIndex, uniformPiece).Select(Path.GetFileNameWithoutExtension)!];

    /// <summary>
    /// The name of a piece in a <see cref="UniformSet"/>: "Road's, Jersey" becomes "jerseys_roads_jersey".
    /// </summary>
    public static string RenameUniformPieceFilename(string filename, UniformPiece type) =>
        $"{type}_{filename.Replace(' ', '_').Replace("'", "").Replace(",", "")}".ToLowerInvariant();

    public static UniformSet LoadUniformSet(int teamIndex) {
        TeamModManager.TeamModsLogger?.Log(LogType.INFO, $"Loading Uniforms for Mods Team #{teamIndex}");
        UniformPiece[] types = [UniformPiece.Jerseys, UniformPiece.Helmets, UniformPiece.Pants];
        var pieces =
            from type in types
            from file in PiecesOf(teamIndex, type)
            select (RenameUniformPieceFilename(Path.GetFileNameWithoutExtension(file), type), CreateTexture(file));
        var texts = GetUniformFilenames(teamIndex).Select(LoadUniformFile).Where(text => text != "");
        return new UniformSet(texts, pieces);
    }

    static Picture? CreateTexture(string file) {
        var texture = ModManager.CreateTexture(file);
        if (texture is null) WriteToModLog($"Error loading Uniform texture: '{file}'");
        return texture;
    }

    public static bool SaveUniformSet_IsFilenameAvailable(string newFilename, int teamIndex) =>
        !GetUniformFilenames(teamIndex).Any(file =>
            Path.GetFileNameWithoutExtension(file).Equals(newFilename, StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// Writes a uniform to a file with that name. Returns "SUCCESS!", or what went wrong, for example an empty name or
    /// one that contains a path.
    /// </summary>
    public static string SaveUniformSet_WriteToFile(int teamIndex, string uniformName, UniformConfig config) {
        if (!IsPlainName(uniformName)) return $"'{uniformName}' cannot be used as a file name.";
        string before = config.UniformSetName;
        string path = FolderOf(teamIndex) + uniformName + ".txt";
        try {
            config.UniformSetName = uniformName;
            File.WriteAllText(path, config.ToText());
            return "SUCCESS!";
        } catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) {
            WriteToModLog($"{path} could not be written: {failure.Message}");
            return "The uniform could not be saved.";
        } finally {
            config.UniformSetName = before;
        }
    }

    public static void DeleteUniform(int teamIndex, string uniformName) {
        string path = FolderOf(teamIndex) + uniformName + ".txt";
        if (IsPlainName(uniformName) && File.Exists(path)) File.Delete(path);
        else WriteToModLog(path + " does not exist");
    }

    static bool IsPlainName(string name) =>
        name.Trim() != ""
        && name == Path.GetFileName(name)
        && name.IndexOfAny(['/', '\\', ':']) < 0
        && name is not ("." or "..");
}

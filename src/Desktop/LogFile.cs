namespace OrvoFootball.Desktop;

/// <summary>
/// The log of this run, and of the one before, in the save folder. Warnings and errors also go to the terminal.
/// </summary>
sealed class LogFile : IDisposable {
    const int MostCharacters = 50_000_000;

    readonly StreamWriter? file;
    int writtenCharacters;

    internal LogFile(string folder) {
        // On Windows, a log that is open in another program can't be replaced. The second name is for that case.
        foreach (string name in new[] { "log", "log-2" }) {
            string path = Path.Combine(folder, $"{name}.txt");
            try {
                Directory.CreateDirectory(folder);
                if (File.Exists(path)) File.Move(path, Path.Combine(folder, $"{name}-before.txt"), overwrite: true);
                file = new StreamWriter(path) { AutoFlush = true };
                FilePath = path;
                Trouble = null;
                return;
            } catch (Exception refused) when (refused is IOException or UnauthorizedAccessException) {
                Trouble = $"Nothing can be saved: the game cannot write to the folder {folder}. {refused.Message}";
            }
        }
    }

    /// <summary>Null if the folder cannot be written.</summary>
    internal string? FilePath { get; }

    /// <summary>Message for the user if the folder cannot be written.</summary>
    internal string? Trouble { get; }

    internal void Write(string line) {
        if (line.StartsWith("Error: ", StringComparison.Ordinal)
            || line.StartsWith("Warning: ", StringComparison.Ordinal)) {
            Screen.Print(line);
        }
        if (writtenCharacters > MostCharacters) return;
        writtenCharacters += line.Length;
        try {
            file?.WriteLine(line);
        } catch (IOException) {
            // A full disk silences the log, not the game.
            writtenCharacters = int.MaxValue;
        }
    }

    public void Dispose() {
        try {
            file?.Dispose();
        } catch (IOException) { }
    }
}

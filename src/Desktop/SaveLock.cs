namespace OrvoFootball.Desktop;

/// <summary>
/// Keeps the save folder for one running game: two would overwrite each other's files. The system lets go of it when the game ends, however that comes.
/// </summary>
sealed class SaveLock : IDisposable {
    readonly FileStream? held;

    internal SaveLock(string folder) {
        try {
            Directory.CreateDirectory(folder);
            string path = Path.Combine(folder, "running");
            // A file that cannot be written at all is told elsewhere; only one that is there and held by another game counts here.
            held = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        } catch (IOException refused) when (refused.GetType() == typeof(IOException) && File.Exists(Path.Combine(folder, "running"))) {
            IsTaken = true;
        } catch (Exception refused) when (refused is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>Whether another game has the folder.</summary>
    internal bool IsTaken { get; }

    public void Dispose() => held?.Dispose();
}

using System.Globalization;

namespace Utility.Logging;

public enum LogType { ERROR, WARNING, INFO }

/// <summary>A text file for the makers of mods. It lists what is wrong with a mod, one message per line.</summary>
public sealed class Logger {
    readonly string path;

    public Logger(string folder, string baseName, string extension, bool addTimeStamp) {
        string stamp = addTimeStamp
            ? World.Current.Host.Now().ToString("_yyyyMMddHHmmss", CultureInfo.InvariantCulture)
            : "";
        path = folder + baseName + stamp + "." + extension;
        TryToWrite(() => Directory.CreateDirectory(folder));
    }

    /// <summary>The file is open only while it is written.</summary>
    public void Log(LogType type, string message) =>
        TryToWrite(() => File.AppendAllText(path, $"{type}: {message}{Environment.NewLine}"));

    /// <summary>If the log cannot be written, the game goes on without it.</summary>
    static void TryToWrite(Action write) {
        try {
            write();
        } catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) {
            World.Current.Log.Warning("The mod log cannot be written: " + failure.Message);
        }
    }
}

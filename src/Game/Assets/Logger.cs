using System.Globalization;

namespace Utility.Logging;

public enum LogType { ERROR, WARNING, INFO }

/// <summary>A text file that tells the makers of mods what was found wrong: one line for each message.</summary>
public sealed class Logger {
    readonly string path;

    public Logger(string folder, string baseName, string extension, bool addTimeStamp) {
        string stamp = addTimeStamp ? World.Current.Host.Now().ToString("_yyyyMMddHHmmss", CultureInfo.InvariantCulture) : "";
        path = folder + baseName + stamp + "." + extension;
        Try(() => Directory.CreateDirectory(folder));
    }

    /// <summary>The file is open only while it is written.</summary>
    public void Log(LogType type, string message) => Try(() => File.AppendAllText(path, $"{type}: {message}{Environment.NewLine}"));

    /// <summary>A log that cannot be written never stops what it tells of.</summary>
    static void Try(Action write) {
        try {
            write();
        } catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) {
            World.Current.Log.Warning("The mod log cannot be written: " + failure.Message);
        }
    }
}

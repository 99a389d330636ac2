using System.Runtime.InteropServices;

namespace OrvoFootball.Desktop;

/// <summary>Finds commands of OpenGL that the drawing library does not offer.</summary>
static partial class OpenGL {
    /// <summary>Address of a command, or 0 if there is none of that name.</summary>
    internal static nint Find(string name) {
        // On Windows the oldest commands are found only in the library itself.
        if (OperatingSystem.IsWindows()) {
            nint found = wglGetProcAddress(name);
            return found != 0 || NativeLibrary.TryGetExport(NativeLibrary.Load("opengl32"), name, out found)
                ? found
                : 0;
        }
        if (!OperatingSystem.IsMacOS()) return glXGetProcAddressARB(name);
        return NativeLibrary.TryGetExport(NativeLibrary.Load("/System/Library/Frameworks/OpenGL.framework/OpenGL"),
            name, out nint command) ? command : 0;
    }

    [LibraryImport("opengl32", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint wglGetProcAddress(string name);

    [LibraryImport("libGL.so.1", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint glXGetProcAddressARB(string name);
}

using System.Runtime.InteropServices;

namespace OrvoFootball.Desktop;

/// <summary>Finds commands of OpenGL that the drawing library does not offer.</summary>
static partial class OpenGL {
    /// <summary>Address of a command, or 0 if there is none of that name.</summary>
    internal static nint Find(string name) {
        if (OperatingSystem.IsWindows()) {
            // The oldest commands are found only in the library itself.
            nint found = wglGetProcAddress(name);
            return found != 0 ? found : FindInLibrary("opengl32", name);
        }
        return OperatingSystem.IsMacOS()
            ? FindInLibrary("/System/Library/Frameworks/OpenGL.framework/OpenGL", name)
            : glXGetProcAddressARB(name);
    }

    static nint FindInLibrary(string library, string name) =>
            NativeLibrary.TryGetExport(NativeLibrary.Load(library), name, out nint command) ? command : 0;

    [LibraryImport("opengl32", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint wglGetProcAddress(string name);

    [LibraryImport("libGL.so.1", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint glXGetProcAddressARB(string name);
}

using System.Runtime.InteropServices;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Copies lists into the drawing library's own memory, which is freed with the mesh.</summary>
static unsafe class MeshMemory {
    internal static TTo* Copy<TFrom, TTo>(List<TFrom> from) where TFrom : unmanaged where TTo : unmanaged {
        var bytes = MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(from));
        void* memory = Raylib.MemAlloc((uint)bytes.Length);
        bytes.CopyTo(new(memory, bytes.Length));
        return (TTo*)memory;
    }
}

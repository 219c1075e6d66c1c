using System.Runtime.InteropServices;

namespace Cinderlot.Engine.Platform;

/// <summary>The C library's heap, where the pixels of all pictures lie.</summary>
internal static unsafe class NativeHeap
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;
    private const int MostArenas = -8;
    private const int Megabyte = 1 << 20;

    /// <summary>
    /// Gives large blocks back to the system when they are freed, and lets all threads share two heaps. Left to itself, Linux would keep
    /// the blocks of each land that was visited, and fill the holes of one thread's heap for no other. It helps only before others start.
    /// </summary>
    public static void Configure()
    {
        var configure = (delegate* unmanaged<int, int, int>)Find("mallopt");
        if (configure is null) return;

        _ = configure(MostArenas, 2);
        _ = configure(MapThreshold, Megabyte);
        _ = configure(TrimThreshold, 16 * Megabyte); // else each frame's small layers would be returned, too
    }

    /// <summary>Gives back what lies free between small blocks, too. It takes some ten milliseconds, on any thread.</summary>
    public static void Trim()
    {
        var trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");
        if (trim is not null) _ = trim(0);
    }

    /// <summary>Null where the C library is another.</summary>
    private static void* Find(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), function, out nint address)
            ? (void*)address
            : null;
}

using System.Runtime.InteropServices;

namespace Cinderlot.Engine.Platform;

/// <summary>Configures the heap of the C library, which contains the pixels of all images.</summary>
internal static unsafe class NativeHeap
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;
    private const int MaxArenas = -8;
    private const int Megabyte = 1 << 20;

    /// <summary>
    /// Makes Linux return large memory blocks to the system when they are freed, and limits the number of heaps to two. Otherwise, the
    /// blocks of each visited map would stay allocated, and one thread could not use the free memory of another. Call this before other
    /// threads start.
    /// </summary>
    public static void Configure()
    {
        var configure = (delegate* unmanaged<int, int, int>)Find("mallopt");
        if (configure is null) return;

        _ = configure(MaxArenas, 2);
        _ = configure(MapThreshold, Megabyte);
        _ = configure(TrimThreshold, 16 * Megabyte); // high enough to keep the memory for the small layers of each frame
    }

    /// <summary>
    /// Returns unused memory to the system, even if it is between blocks that are still in use. This takes about ten milliseconds and can
    /// run on any thread.
    /// </summary>
    public static void Trim()
    {
        var trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");
        if (trim is not null) _ = trim(0);
    }

    /// <summary>Returns the address of a function of the C library, or null if the library does not have it.</summary>
    private static void* Find(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), function, out nint address)
            ? (void*)address
            : null;
}

using System.Runtime.InteropServices;

namespace Cinderlot.Engine.Platform;

/// <summary>The C library's heap, where the pixels of all pictures lie.</summary>
internal static unsafe class NativeHeap
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;
    private const int Megabyte = 1 << 20;

    /// <summary>
    /// Gives large blocks back to the system when they are freed. Left to itself, Linux would keep those of each land that was visited.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        if (!OperatingSystem.IsLinux()) return;
        if (!NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "mallopt", out nint address)) return;

        var configure = (delegate* unmanaged<int, int, int>)address;
        _ = configure(MapThreshold, Megabyte);
        _ = configure(TrimThreshold, 16 * Megabyte); // else each frame's small layers would be returned, too
    }
}

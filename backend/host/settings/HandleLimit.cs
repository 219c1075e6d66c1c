using System.Runtime.InteropServices;

namespace Cinderlot.Host;

/// <summary>How many files and connections (file descriptors) this process may have open. Without a free one the runtime ends it.</summary>
internal static class HandleLimit
{
    // The host itself holds some 200, its libraries among them, and a few more for each player who is just being read.
    private const int OfHost = 320;

    private static readonly int ForConnections = Math.Max(16, Read() - OfHost);

    /// <summary>For requests to the web API, which last a moment.</summary>
    public static int ForRequests => ForConnections / 8;

    public static int ForPlayers => ForConnections - ForRequests;

    private static int Read()
    {
        if (OperatingSystem.IsWindows()) return int.MaxValue; // there it is memory that ends first

        const int openFilesOnLinux = 7, openFilesOnOthers = 8;
        int resource = OperatingSystem.IsLinux() ? openFilesOnLinux : openFilesOnOthers;
        return GetLimit(resource, out Limit limit) == 0 ? (int)Math.Min(limit.Current, int.MaxValue) : 1024;
    }

    [DllImport("libc", EntryPoint = "getrlimit")]
    private static extern int GetLimit(int resource, out Limit limit);

    [StructLayout(LayoutKind.Sequential)]
    private struct Limit
    {
        public nuint Current;
        public nuint Highest;
    }
}

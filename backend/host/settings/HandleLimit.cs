using System.Runtime.InteropServices;

namespace Cinderlot.Host;

/// <summary>
/// The maximum number of files and connections that this process can have open. Without a free file handle, the .NET runtime exits.
/// </summary>
internal static class HandleLimit
{
    // The host itself uses about 200 handles, including those of its libraries, and a few more for each player who is being loaded.
    private const int ReservedForHost = 320;

    private static readonly int ForConnections = Math.Max(16, Read() - ReservedForHost);

    /// <summary>
    /// The maximum number of connections to the web API. It is lower than the limit for player connections, because web requests take only
    /// a moment.
    /// </summary>
    public static int ForRequests => ForConnections / 8;

    public static int ForPlayers => ForConnections - ForRequests;

    private static int Read()
    {
        if (OperatingSystem.IsWindows()) return int.MaxValue; // on Windows, only the memory limits the number of handles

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
        public nuint Maximum;
    }
}

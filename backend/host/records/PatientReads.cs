using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Cinderlot.Host.Records;

/// <summary>Has the database ask a disk again that refuses a read: damaged is only what it does not give for a while.</summary>
/// <remarks>On Windows it does so by itself. Elsewhere it lets a program replace the call by which it reads.</remarks>
internal static class PatientReads
{
    private const int FewestRepeats = 5; // the machine may have slept meanwhile
    private static readonly TimeSpan Patience = TimeSpan.FromMilliseconds(500);
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(10);

    // The database has only its address, which does not keep it alive.
    private static readonly Read Patient = ReadPatiently;

    private static volatile bool isDamaged;

    static PatientReads()
    {
        if (OperatingSystem.IsWindows()) return;

        nint place = FindFileSystem(null);
        var system = Marshal.PtrToStructure<FileSystem>(place);
        string name = system.GetCall(place, "pread64") != 0 ? "pread64" : "pread";
        if (system.GetCall(place, name) is not (not 0 and var plain)) return;

        Plain = Marshal.GetDelegateForFunctionPointer<Read>(plain);
        system.SetCall(place, name, Marshal.GetFunctionPointerForDelegate(Patient));
    }

    /// <returns>The number of bytes; -1 if the disk refuses them.</returns>
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    public delegate nint Read(int file, nint buffer, nint size, long position);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate nint Getter(nint system, string name);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate int Setter(nint system, string name, nint call);

    /// <summary>The system's own call, in whose place tests put a disk that fails.</summary>
    public static Read? Plain { get; set; }

    /// <summary>To be called before records are searched for damage.</summary>
    public static void Begin() => isDamaged = false;

    private static nint ReadPatiently(int file, nint buffer, nint size, long position)
    {
        nint count = Plain!(file, buffer, size, position);
        long began = Stopwatch.GetTimestamp();

        // Once a place is lost for good, nobody waits for the others.
        for (int repeats = 1; count < 0 && !isDamaged; repeats++)
        {
            Thread.Sleep(Pause);
            count = Plain(file, buffer, size, position);
            isDamaged = count < 0 && repeats >= FewestRepeats && Stopwatch.GetElapsedTime(began) > Patience;
        }

        return count;
    }

    [DllImport("e_sqlite3", EntryPoint = "sqlite3_vfs_find")]
    private static extern nint FindFileSystem(string? name);

    /// <summary>The database's own description of the system that it runs on.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct FileSystem
    {
        private readonly int version;
        private readonly int fileSize;
        private readonly int longestPath;

        [MarshalAs(UnmanagedType.ByValArray, SizeConst = 16)]
        private readonly nint[] others;

        public readonly Setter SetCall;
        public readonly Getter GetCall;
    }
}

using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Cinderlot.Host.Records;

/// <summary>Has the database ask a disk again that refuses a read: damaged is only what it does not give for a while.</summary>
/// <remarks>
/// On Windows it does so by itself. Elsewhere it lets a program replace the call by which it reads. To repeat a whole question would not
/// do: it reads hundreds of pages, and a disk that refuses one in a hundred would hardly ever answer it.
/// </remarks>
internal static class PatientReads
{
    private const int FewestRepeats = 5; // the machine may have slept meanwhile
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3);
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(10);

    // The database has only its address, which does not keep it alive.
    private static readonly Read Patient = ReadPatiently;

    private static volatile bool hasGivenUp;

    static PatientReads()
    {
        if (OperatingSystem.IsWindows()) return;

        nint address = FindFileSystem(null);
        var system = Marshal.PtrToStructure<FileSystem>(address);
        string name = system.GetCall(address, "pread64") != 0 ? "pread64" : "pread"; // it knows only the one that it uses
        nint plain = system.GetCall(address, name);
        if (plain == 0) return;

        Plain = Marshal.GetDelegateForFunctionPointer<Read>(plain);
        system.SetCall(address, name, Marshal.GetFunctionPointerForDelegate(Patient));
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
    public static void Begin() => hasGivenUp = false;

    private static nint ReadPatiently(int file, nint buffer, nint size, long position)
    {
        nint count = Plain!(file, buffer, size, position);
        long began = Stopwatch.GetTimestamp();
        for (int repeats = 1; count < 0 && !hasGivenUp; repeats++)
        {
            Thread.Sleep(Pause);
            count = Plain(file, buffer, size, position);

            // Once a place is lost for good, nobody waits for the others.
            if (count < 0 && repeats >= FewestRepeats && Stopwatch.GetElapsedTime(began) > Patience) hasGivenUp = true;
        }

        // The runtime may change the system's error number on the way back. The database only tells kinds of damage apart by it.
        return count;
    }

    [DllImport("e_sqlite3", EntryPoint = "sqlite3_vfs_find")]
    private static extern nint FindFileSystem(string? name);

    /// <summary>The beginning of the database's sqlite3_vfs, with the two functions that are needed here at its end.</summary>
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

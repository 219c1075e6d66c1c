using System.Runtime.InteropServices;

namespace Cinderlot.Host.Tests;

/// <summary>
/// Makes SQLite's file operations fail as on a bad disk. Does not work on Windows, where SQLite uses other system calls.
/// </summary>
internal sealed class FailingDisk : IDisposable
{
    private readonly nint address = FindFileSystem(null);
    private readonly FileSystem system;
    private readonly List<(string Name, nint Plain, Call Failing)> replaced = [];

    /// <param name="fails">Decides whether a file operation fails. Its argument is the name of the system call on Linux.</param>
    public FailingDisk(Func<string, bool> fails)
        : this((name, _, _) => fails(name))
    {
    }

    /// <param name="fails">
    /// Decides whether a call fails. Its arguments are the name of the call, the file descriptor and the position in the file.
    /// </param>
    /// <param name="storesFailedWrites">Whether failed writes are stored nevertheless.</param>
    public FailingDisk(Func<string, int, long, bool> fails, bool storesFailedWrites = false)
    {
        system = Marshal.PtrToStructure<FileSystem>(address);
        foreach (string name in (string[])["pread64", "pread", "pwrite64", "pwrite"])
        {
            nint plain = system.GetCall(address, name);
            if (plain == 0) continue; // this build of SQLite does not use the call

            var call = Marshal.GetDelegateForFunctionPointer<Call>(plain);
            Call failing = (file, buffer, size, position) =>
            {
                bool isRefused = fails(name, file, position);
                nint done = isRefused && !storesFailedWrites ? 0 : call(file, buffer, size, position);
                return isRefused ? -1 : done;
            };
            replaced.Add((name, plain, failing));
            system.SetCall(address, name, Marshal.GetFunctionPointerForDelegate(failing));
        }
    }

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate nint Call(int file, nint buffer, nint size, long position);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate nint Getter(nint system, string name);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate int Setter(nint system, string name, nint call);

    public void Dispose()
    {
        foreach ((string name, nint plain, _) in replaced) system.SetCall(address, name, plain);
        GC.KeepAlive(replaced);
    }

    [DllImport("e_sqlite3", EntryPoint = "sqlite3_vfs_find")]
    private static extern nint FindFileSystem(string? name);

    /// <summary>
    /// The beginning of SQLite's structure sqlite3_vfs, up to the two functions with which this class reads and replaces system calls.
    /// </summary>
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

using System.Runtime.InteropServices;

namespace Cinderlot.Host.Tests;

/// <summary>Has the database's own calls fail as a bad disk does. Not on Windows, where it does not let them be replaced.</summary>
internal sealed class FailingDisk : IDisposable
{
    private readonly nint address = FindFileSystem(null);
    private readonly FileSystem system;
    private readonly List<(string Name, nint Plain, Call Failing)> replaced = [];

    /// <param name="fails">Asked at each call, which has the name that it has on Linux.</param>
    public FailingDisk(Func<string, bool> fails)
        : this((name, _, _) => fails(name))
    {
    }

    /// <param name="fails">Asked at each call with its name, the number of the open file and the place in it.</param>
    /// <param name="lies">Whether it has written what it refuses.</param>
    public FailingDisk(Func<string, int, long, bool> fails, bool lies = false)
    {
        system = Marshal.PtrToStructure<FileSystem>(address);
        foreach (string name in (string[])["pread64", "pread", "pwrite64", "pwrite"])
        {
            nint plain = system.GetCall(address, name);
            if (plain == 0) continue; // it knows only the one that it uses

            var call = Marshal.GetDelegateForFunctionPointer<Call>(plain);
            Call failing = (file, buffer, size, position) =>
            {
                bool isRefused = fails(name, file, position);
                nint done = isRefused && !lies ? 0 : call(file, buffer, size, position);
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

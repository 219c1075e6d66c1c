using System.Diagnostics;
using System.Net;

namespace Cinderlot.Tests.Support;

/// <summary>Runs the real host as a separate process on free ports, by default with <see cref="NotebookRules"/>.</summary>
/// <remarks>The test project must reference the host, so that its program is in the same folder.</remarks>
public sealed class HostProcess : IDisposable
{
    public HostProcess(HostFolder folder, params string[] settings) : this(folder, limits: null, settings)
    {
    }

    /// <param name="folder">The folder for the records and the game files.</param>
    /// <param name="limits">The resources that the host may use, or null for no limit.</param>
    /// <param name="settings">Additional command-line arguments.</param>
    public HostProcess(HostFolder folder, HostLimits? limits, params string[] settings)
    {
        string[] arguments =
        [
            Path.Combine(AppContext.BaseDirectory, "Cinderlot.Host.dll"), "--until-input-ends",
            "--rules", typeof(NotebookRules).Assembly.Location, "--data", folder.Data, "--game-files", folder.GameFiles,
            "--rpc-address", "127.0.0.1:0", "--web-address", "127.0.0.1:0",
            // Test players usually have the same address, so the limits for each address could reject them.
            "--connections-per-address", $"{int.MaxValue}", "--registrations-per-hour", $"{int.MaxValue}",
            .. settings,
        ];
        var start = limits is null
            ? UsualSignals.For(arguments)
            : new ProcessStartInfo(
                "sh", ["-c", $"ulimit -n {limits.Handles}; exec taskset -c {limits.Cores} dotnet \"$@\"", "sh", .. arguments]);
        start.RedirectStandardInput = start.RedirectStandardOutput = start.RedirectStandardError = true;

        // Disables the diagnostics port of .NET, because a killed process would leave the files of this port behind.
        start.Environment["DOTNET_EnableDiagnostics"] = "0";
        Process = Process.Start(start)!;
    }

    public Process Process { get; }

    /// <summary>The address of the host's web API. <see cref="ReadyAsync"/> sets it.</summary>
    public Uri WebAddress { get; private set; } = null!;

    /// <summary>The lines of the host's output that <see cref="ReadLineAsync"/> has read but not returned.</summary>
    public List<string> Skipped { get; } = [];

    /// <summary>Waits until the host is ready and returns the address of its RPC service.</summary>
    public async Task<IPEndPoint> ReadyAsync()
    {
        string[] words = (await ReadLineAsync("ready")).Split(' ', '=');
        WebAddress = new Uri(words[4]);
        return IPEndPoint.Parse(words[2]);
    }

    /// <summary>Reads the host's output until a line starts with the given text, and returns this line.</summary>
    public async Task<string> ReadLineAsync(string beginning)
    {
        while (await Process.StandardOutput.ReadLineAsync() is { } line)
        {
            if (line.StartsWith(beginning, StringComparison.Ordinal)) return line;
            Skipped.Add(line);
        }

        throw new InvalidOperationException($"The host has ended: {await Process.StandardError.ReadToEndAsync()}");
    }

    /// <summary>Returns the current memory usage and the total processor time of the host process.</summary>
    public (long Memory, TimeSpan CoreTime) Measure()
    {
        Process.Refresh();
        return (Process.WorkingSet64, Process.TotalProcessorTime);
    }

    public async Task<int> ExitCodeAsync()
    {
        await Process.WaitForExitAsync();
        return Process.ExitCode;
    }

    public void Dispose()
    {
        Process.Kill();
        Process.WaitForExit();
        Process.Dispose();
    }
}

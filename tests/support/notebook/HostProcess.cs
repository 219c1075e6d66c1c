using System.Diagnostics;
using System.Net;

namespace Cinderlot.Tests.Support;

/// <summary>The host's own program, running <see cref="NotebookRules"/> on free ports.</summary>
/// <remarks>The project that uses it must reference the host, so that the program lies beside it.</remarks>
public sealed class HostProcess : IDisposable
{
    public HostProcess(HostFolder folder, params string[] settings) : this(folder, limits: null, settings)
    {
    }

    /// <param name="folder">Where it keeps its records.</param>
    /// <param name="limits">What it has of the machine.</param>
    /// <param name="settings">More than what every test needs.</param>
    public HostProcess(HostFolder folder, HostLimits? limits, params string[] settings)
    {
        string[] arguments =
        [
            Path.Combine(AppContext.BaseDirectory, "Cinderlot.Host.dll"), "--until-input-ends",
            "--rules", typeof(NotebookRules).Assembly.Location, "--data", folder.Data, "--game-files", folder.GameFiles,
            "--rpc-address", "127.0.0.1:0", "--web-address", "127.0.0.1:0",
            "--connections-per-address", $"{int.MaxValue}", "--registrations-per-hour", $"{int.MaxValue}", // a trial's players share one
            .. settings,
        ];
        var start = limits is null
            ? UsualSignals.For(arguments)
            : new ProcessStartInfo(
                "sh", ["-c", $"ulimit -n {limits.Handles}; exec taskset -c {limits.Cores} dotnet \"$@\"", "sh", .. arguments]);
        start.RedirectStandardInput = start.RedirectStandardOutput = start.RedirectStandardError = true;

        // Otherwise whoever is killed leaves the pipes for his debugger behind.
        start.Environment["DOTNET_EnableDiagnostics"] = "0";
        Process = Process.Start(start)!;
    }

    public Process Process { get; }

    /// <summary>Where its web API listens, once it is ready.</summary>
    public Uri WebAddress { get; private set; } = null!;

    /// <summary>What it has printed before the lines that were waited for.</summary>
    public List<string> Skipped { get; } = [];

    /// <summary>Waits until the host is ready and tells where its RPC service listens.</summary>
    public async Task<IPEndPoint> ReadyAsync()
    {
        string[] words = (await ReadLineAsync("ready")).Split(' ', '=');
        WebAddress = new Uri(words[4]);
        return IPEndPoint.Parse(words[2]);
    }

    /// <summary>Skips the host's output up to the line that begins so.</summary>
    public async Task<string> ReadLineAsync(string beginning)
    {
        while (await Process.StandardOutput.ReadLineAsync() is { } line)
        {
            if (line.StartsWith(beginning, StringComparison.Ordinal)) return line;
            Skipped.Add(line);
        }

        throw new InvalidOperationException($"The host has ended: {await Process.StandardError.ReadToEndAsync()}");
    }

    /// <summary>The memory that it has now, and what it has used of the cores so far.</summary>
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

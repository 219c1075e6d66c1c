using System.Collections;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Cinderlot.Host.Accounts;
using Microsoft.Data.Sqlite;
using Tarnel.Logging;

namespace Cinderlot.Host;

/// <summary>Runs the host until it is stopped, or executes a command of the operator, such as <c>block 12</c>.</summary>
internal static class Program
{
    private static readonly List<PosixSignalRegistration> Signals = [];

    private static async Task<int> Main(string[] arguments)
    {
        if (arguments.Contains("--help") || arguments is ["-h"])
        {
            Print(Help.Text);
            return 0;
        }

        string[] command = [.. arguments.TakeWhile(word => !word.StartsWith("--", StringComparison.Ordinal))];
        try
        {
            var environment = Environment.GetEnvironmentVariables().Cast<DictionaryEntry>()
                .Select(variable => KeyValuePair.Create((string)variable.Key, (string?)variable.Value));
            HostSettings settings = SettingsReader.Read(arguments, environment, command.Length);
            if (command is []) return await RunAsync(settings) ? 0 : 1;

            Print(await OperatorCommand.ExecuteAsync(command, settings));
            return 0;
        }
        catch (UnauthorizedAccessException error) when (command is not [])
        {
            Console.Error.WriteLine($"{error.Message} Run the command as the user who runs the host");
            return 1;
        }
        catch (Exception error)
        {
            bool isExplained = error
                is HostStartException or IOException or UnauthorizedAccessException or InvalidDataException or CryptographicException
                or SqliteException;
            Console.Error.WriteLine(isExplained ? error.Message : error);
            return 1;
        }
    }

    /// <summary>Runs the host until a signal or the end of standard input stops it. Returns whether all players are saved.</summary>
    private static async Task<bool> RunAsync(HostSettings settings)
    {
        var stop = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        StopOn(PosixSignal.SIGINT, stop);
        StopOn(PosixSignal.SIGTERM, stop);
        StopOn(PosixSignal.SIGHUP, stop); // sent when the terminal is closed

        var logs = new LogManager(settings.LogLevel, new LimitedLog(settings.LogSize));
        ILogger log = logs.GetLogger(nameof(Program));
        TaskScheduler.UnobservedTaskException += (_, unobserved) => log.Error($"A task failed without a handler: {unobserved.Exception}");

        var clock = new MovableClock();
        await using LocalBackend host = await LocalBackend.StartAsync(settings, RulesLibrary.Load(settings.Rules), clock, logs);
        Print($"ready rpc={host.RpcEndPoint} web={host.WebAddress}");

        if (settings.UntilInputEnds || settings.TestClock)
            new Thread(() => ReadInput(settings, clock, stop)) { IsBackground = true }.Start();
        await stop.Task;

        await host.StopAsync();
        return host.SaveFailure is null;
    }

    private static void StopOn(PosixSignal signal, TaskCompletionSource stop) =>
        Signals.Add(PosixSignalRegistration.Create(signal, context =>
        {
            context.Cancel = true; // keeps the process running until the players are saved
            stop.TrySetResult();

            // Windows ends the process as soon as this handler returns, so the handler waits while the host saves the players. Because the
            // handler never returns, its registration is never disposed: disposing it could wait for the handler.
            if (OperatingSystem.IsWindows() && signal != PosixSignal.SIGINT) Thread.Sleep(Timeout.Infinite);
        }));

    private static void ReadInput(HostSettings settings, MovableClock clock, TaskCompletionSource stop)
    {
        while (ReadLine() is { } line)
        {
            if (settings.TestClock && line is ['+', .. var text] && TimeSpan.TryParse(text, CultureInfo.InvariantCulture, out var step))
            {
                clock.Advance(step);
                Print($"clock {clock.GetUtcNow():O}");
            }
        }

        if (settings.UntilInputEnds) stop.TrySetResult();
    }

    private static string? ReadLine()
    {
        try
        {
            return Console.ReadLine();
        }
        catch (IOException)
        {
            return null; // the terminal was closed
        }
    }

    private static void Print(string line)
    {
        try
        {
            Console.WriteLine(line);
        }
        catch (IOException)
        {
            // The console output may be redirected to a file on a full disk. The host continues, because players can still connect.
        }
    }
}

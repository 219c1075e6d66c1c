using System.Collections.Concurrent;
using Tarnel.Logging.Handlers;

namespace Tarnel.Tests;

/// <summary>Keeps all log lines, so that tests can check them.</summary>
internal sealed class LogRecorder : LoggingHandlerBase
{
    public ConcurrentQueue<string> Lines { get; } = new();

    public Task WaitForAsync(string text) => Eventually.True(() => Lines.Any(line => line.Contains(text)), $"the log shows \"{text}\"");

    protected override void Write(string message) => Lines.Enqueue(message);
}

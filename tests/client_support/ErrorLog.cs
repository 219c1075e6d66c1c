using System.Collections.Concurrent;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Collects the errors that a host and its clients log on any thread, so that they fail the test.</summary>
public sealed class ErrorLog
{
    private readonly ConcurrentQueue<string> errors = [];
    private readonly List<string> expected = [];

    public void Report(string error) => errors.Enqueue(error);

    /// <summary>Ignores errors that contain this text.</summary>
    public void Expect(string text) => expected.Add(text);

    public void Check()
    {
        List<string> found = [];
        while (errors.TryDequeue(out string? error))
            if (!expected.Any(error.Contains)) found.Add(error);
        if (found.Count > 0) Assert.Fail($"Errors were logged:\n{string.Join("\n\n", found.Take(5))}");
    }
}

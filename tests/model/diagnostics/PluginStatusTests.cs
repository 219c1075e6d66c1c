using Brassfold.Common.Model.Logging;
using Microsoft.Extensions.Time.Testing;

namespace Cinderlot.Client.Model.Tests.Diagnostics;

public sealed class PluginStatusTests
{
    [Fact]
    public void If_the_same_plugin_call_is_pending_twice_the_first_response_completes_the_older_one()
    {
        var clock = new FakeTimeProvider(new DateTimeOffset(2026, 3, 2, 13, 5, 9, 42, TimeSpan.Zero));
        var status = new PluginStatus("Shop", actionsCount: 3, clock);
        Assert.Equal("{ Inited: False }", $"{status}");

        foreach ((string call, bool complete) in new[] { ("Buy", false), ("Sell", false), ("Buy", false), ("Buy", true), ("Rob", true) })
            status.OnAction(call, complete);
        Assert.Equal(["Buy True", "Sell False", "Buy False"], Calls());

        status.OnAction("Look", internalCallsComplete: false);
        status.OnInit(internalCallsComplete: true);
        Assert.Equal(["Sell False", "Buy False", "Look False"], Calls());
        Assert.StartsWith("{ Inited: [01:05:09:042] Shop.OnInit, CallComplete: False}, LastActions: [ [01:05", $"{status}");

        IEnumerable<string> Calls() => $"{status}".Split("LastActions")[1].Split("Shop.").Skip(1)
            .Select(line => line.Split('}')[0].Replace(", CallComplete:", ""));
    }

    [Fact]
    public void The_log_of_all_plugins_contains_only_the_newest_lines()
    {
        var status = new PluginStatus($"{nameof(PluginStatusTests)}", actionsCount: 1);
        for (int i = 0; i < 40; i++) status.OnAction($"Call{i}", internalCallsComplete: false);

        // Other tests write to the same log, so this checks only the number of lines and the last call of this test.
        IReadOnlyList<string> lines = PluginStatusLogger.GetCurrentLogs();
        Assert.Equal(15, lines.Count);
        Assert.Contains(lines, line => line.Contains("Call39"));
    }
}

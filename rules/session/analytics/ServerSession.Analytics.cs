using Tarnel.Rpc;
using Zelkor.ZelkorLib.Data.Backend;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    /// <summary>The analytics events that only the server may report. If a client sends one of them, the server ignores it.</summary>
    private static readonly string[] OwnEvents = ["SessionStart", "SessionClose", "CombatResultPower", "CombatResultSquad"];

    private DateTime? sessionStartTime;

    [RemotingMethod(nameof(Calls.ZelkorAnalytics))]
    public void ZelkorAnalytics(Msg.AnalyticsRequest request)
    {
        foreach (Msg.AnalyticsEventInfo info in request.Events.Where(info => !OwnEvents.Contains(info.EventName)))
            Report(info.EventName, info.IntArgs, info.StringArgs.Where(text => text != ""));
    }

    internal void CombatResultPowerAnalytics(int season, int eloFirst, int powerFirst, int eloSecond, int powerSecond, int result) =>
        Report("CombatResultPower", [season, eloFirst, powerFirst, eloSecond, powerSecond, result], []);

    internal void CombatResultSquadAnalytics(
        int season, int result, IEnumerable<string> firstSquadClasses, IEnumerable<string> secondSquadClasses)
    {
        Report("CombatResultSquad", [season, result], [.. Seats(firstSquadClasses), .. Seats(secondSquadClasses)]);

        static IEnumerable<string> Seats(IEnumerable<string> classes) =>
            classes.Concat(Enumerable.Repeat("-", Squads.Size)).Take(Squads.Size);
    }

    private void SessionStartAnalytics()
    {
        if (sessionStartTime is not null) return;

        sessionStartTime = clock.UtcNow();
        Report("SessionStart", [], []);
    }

    private void SessionClosedAnalytics()
    {
        if (sessionStartTime is not { } start) return;

        sessionStartTime = null;
        Report("SessionClose", [(int)(clock.UtcNow() - start).TotalSeconds], []);
    }

    private void Report(string name, IEnumerable<int> numbers, IEnumerable<string> texts)
    {
        var analyticsEvent = new AnalyticsEvent(name);
        foreach (int number in numbers)
            analyticsEvent.AddParameter(number);
        foreach (string text in texts)
            analyticsEvent.AddParameter(text);
        Context.DataLayer.SendAnalytics(analyticsEvent);
    }
}

/*
 * Measures how long each tutorial stage was current by listening to the tutorial model. The
 * dictionary holds the running stage of each tutorial with its start time. A stage is reported
 * when a different stage of the same tutorial starts or when the tutorial ends, so the report
 * always concerns the previous entry. Clearing the player's data empties the dictionary.
 */
using Brassfold.Cinderlot.Model.Analytics;

namespace Brassfold.Cinderlot.Model.Tutorial;

/// <summary>Reports each completed tutorial stage to the analytics service, with the time since the stage was last shown.</summary>
public sealed class TutorialAnalyticsModel
{
    private readonly Dictionary<TutorialEnum, TutorialStageEventInfo> events = [];
    private readonly TimeProvider clock;

    public TutorialAnalyticsModel(ITutorialModel tutorial, TimeProvider clock)
    {
        this.clock = clock;
        tutorial.OnStageStarted += OnStageStarted;
        tutorial.OnTutorialEnded += OnTutorialEnded;
        tutorial.OnCleared += events.Clear;
    }

    private void OnStageStarted(TutorialEnum tutorial, TutorialStage? stage)
    {
        ArgumentNullException.ThrowIfNull(stage);
        TutorialStageEventInfo? running = events.GetValueOrDefault(tutorial);
        if (running is { Finished: true })
        {
            Log.Info($"Cannot update tutorial {tutorial} its already finished");
            return;
        }

        // Showing the same stage again reports nothing, but the assignment below restarts its
        // time.
        if (running is null) Log.Info($"Stage started: {stage.ID} ({tutorial})");
        else if (running.Key == stage.ID) Log.Info($"Stage re-started: {stage.ID} ({tutorial})");
        else Report(tutorial, running);
        events[tutorial] = new TutorialStageEventInfo(stage.ID, clock.GetUtcNow());
    }

    private void OnTutorialEnded(TutorialEnum tutorial)
    {
        TutorialStageEventInfo? running = events.GetValueOrDefault(tutorial);
        // Matches both a missing entry and a finished one, so a tutorial's end is reported at most
        // once until the entries are cleared.
        if (running is not { Finished: false })
        {
            Log.Info($"Cannot finish tutorial {tutorial} its {(running is null ? "not started" : "already finished")}");
            return;
        }

        Report(tutorial, running);
        Log.Info($"Sending analytics: {tutorial} finished");
        // The finished entry stays, so that later starts of this tutorial are ignored.
        events[tutorial] = running with { Finished = true };
    }

    private void Report(TutorialEnum tutorial, TutorialStageEventInfo passed)
    {
        double spent = (clock.GetUtcNow() - passed.Entered).TotalSeconds;
        // Times under one second count as 0, including negative ones after a clock change: 0.7
        // gives 0, while 1.6 gives 2.
        int seconds = spent < 1 ? 0 : Mathf.RoundToInt((float)spent);
        Log.Info($"Sending analytics: {passed.Key} {seconds}sec ({tutorial})");
        OxmireAnalytics.Report(() => new TutorialStageComplete(passed.Key, seconds));
    }

    private sealed record TutorialStageEventInfo(string Key, DateTimeOffset Entered, bool Finished = false);
}

namespace Brassfold.Common.Model.Logging;

/// <summary>Records the latest actions of one component, and whether they are complete.</summary>
/// <remarks>Each action is reported twice: when it starts and when it is complete. Both calls are possible from any thread.</remarks>
/// <param name="pluginName">The name of the component.</param>
/// <param name="actionsCount">The number of actions that are kept.</param>
/// <param name="clock">The system clock, unless a test passes its own.</param>
public sealed class PluginStatus(string pluginName, int actionsCount, TimeProvider? clock = null)
{
    private readonly TimeProvider clock = clock ?? TimeProvider.System;
    private readonly Queue<PluginAction> lastActions = [];
    private readonly Lock changing = new();
    private PluginAction? initAction;
    private PluginAction? pauseAction;
    private PluginAction? unpauseAction;

    public void OnInit(bool internalCallsComplete) => Record(ref initAction, "OnInit", internalCallsComplete);

    public void OnApplicationPause(bool isPaused, bool internalCallsComplete)
    {
        if (isPaused) Record(ref pauseAction, "OnApplicationPause", internalCallsComplete);
        else Record(ref unpauseAction, "OnApplicationUnpause", internalCallsComplete);
    }

    public void OnAction(string actionName, bool internalCallsComplete)
    {
        lock (changing)
        {
            if (!internalCallsComplete)
            {
                lastActions.Enqueue(Start(actionName));
                if (lastActions.Count > actionsCount) lastActions.Dequeue();
            }
            else if (lastActions.FirstOrDefault(action => action.Name == actionName && !action.CallComplete) is { } started)
            {
                Complete(started);
            }
        }
    }

    public override string ToString()
    {
        lock (changing)
        {
            string paused = pauseAction is null ? "" : $", Paused: {pauseAction}";
            string unpaused = unpauseAction is null ? "" : $", Unpaused: {unpauseAction}";
            string actions = lastActions.Count == 0 ? "" : $", LastActions: [ {string.Join(", ", lastActions)} ]";
            return $"{{ Inited: {initAction?.ToString() ?? "False"}{paused}{unpaused}{actions} }}";
        }
    }

    private void Record(ref PluginAction? action, string name, bool isComplete)
    {
        lock (changing)
        {
            if (isComplete && action is not null) Complete(action);
            else action = Start(name);
        }
    }

    private PluginAction Start(string name)
    {
        var action = new PluginAction(pluginName, name) { Time = clock.GetUtcNow() };
        PluginStatusLogger.Log($"{action}");
        return action;
    }

    private void Complete(PluginAction action)
    {
        action.Time = clock.GetUtcNow();
        action.CallComplete = true;
        PluginStatusLogger.Log($"{action}");
    }

    private sealed class PluginAction(string key, string name)
    {
        public string Name => name;

        /// <summary>The time when the action started. After its completion, the time when it ended.</summary>
        public DateTimeOffset Time { get; set; }

        public bool CallComplete { get; set; }

        public override string ToString() => $"[{Time:hh:mm:ss:fff}] {key}.{name}, CallComplete: {CallComplete}}}";
    }
}

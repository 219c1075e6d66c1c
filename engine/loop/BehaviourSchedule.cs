using System.Collections.Concurrent;
using System.Reflection;

namespace Cinderlot.Engine;

/// <summary>Knows which behaviours wait for their start and which want each phase of a frame.</summary>
internal sealed class BehaviourSchedule
{
    private static readonly ConcurrentDictionary<Type, Callback[]> PhasesByType = new();

    private readonly Queue<Behaviour> arrivals = new();
    private readonly List<Behaviour> enrolled = [];
    private readonly Dictionary<Callback, List<Behaviour>> phases = new()
    {
        [Callback.FixedStep] = [],
        [Callback.Frame] = [],
        [Callback.Animate] = [],
        [Callback.LateFrame] = [],
    };

    public void Enrol(Behaviour behaviour)
    {
        arrivals.Enqueue(behaviour);
        if (behaviour.IsEnrolled) return;

        behaviour.IsEnrolled = true;
        enrolled.Add(behaviour);
        foreach (Callback phase in PhasesByType.GetOrAdd(behaviour.GetType(), FindPhases)) phases[phase].Add(behaviour);
    }

    /// <summary>Starts all that wait, also those that appear meanwhile.</summary>
    public void StartPending()
    {
        while (arrivals.TryDequeue(out Behaviour? next)) next.StartIfShown();
    }

    public void Run(Callback phase)
    {
        // Only grows during a phase; newcomers have not started and wait for the next one.
        List<Behaviour> behaviours = phases.GetValueOrDefault(phase, enrolled);
        for (int i = 0, count = behaviours.Count; i < count; i++)
        {
            if (behaviours[i].IsRunning) behaviours[i].Call(phase);
        }
    }

    /// <summary>Drops the destroyed. The hidden keep their place, so that the order of calls stays the same.</summary>
    public void Sweep()
    {
        if (enrolled.RemoveAll(static behaviour => behaviour.IsGone) == 0) return;
        foreach (List<Behaviour> behaviours in phases.Values) behaviours.RemoveAll(static behaviour => behaviour.IsGone);
    }

    private static Callback[] FindPhases(Type type)
    {
        const BindingFlags Hooks = BindingFlags.Instance | BindingFlags.NonPublic;
        Callback[] hooks = [Callback.FixedStep, Callback.Frame, Callback.LateFrame];
        Callback[] overridden = [.. hooks.Where(hook => type.GetMethod($"On{hook}", Hooks, [])!.DeclaringType != typeof(Behaviour))];
        return type.IsAssignableTo(typeof(IAnimated)) ? [.. overridden, Callback.Animate] : overridden;
    }
}

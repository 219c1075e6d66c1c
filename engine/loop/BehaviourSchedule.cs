using System.Collections.Concurrent;
using System.Reflection;

namespace Cinderlot.Engine;

/// <summary>Calls the behaviours in each phase of a frame, and starts new ones.</summary>
internal sealed class BehaviourSchedule
{
    private static readonly ConcurrentDictionary<Type, Callback[]> PhasesByType = new();

    private readonly Queue<Behaviour> arrivals = new();
    private readonly List<Behaviour> registered = [];
    private readonly Dictionary<Callback, List<Behaviour>> phases = new()
    {
        [Callback.FixedStep] = [],
        [Callback.Frame] = [],
        [Callback.Animate] = [],
        [Callback.LateFrame] = [],
    };

    public void Register(Behaviour behaviour)
    {
        arrivals.Enqueue(behaviour);
        if (behaviour.IsRegistered) return;

        behaviour.IsRegistered = true;
        registered.Add(behaviour);
        foreach (Callback phase in PhasesByType.GetOrAdd(behaviour.GetType(), FindPhases)) phases[phase].Add(behaviour);
    }

    /// <summary>Starts all new behaviours, including those that are created while this runs.</summary>
    public void StartPending()
    {
        while (arrivals.TryDequeue(out Behaviour? next)) next.StartIfShown();
    }

    public void Run(Callback phase)
    {
        // The list can only grow during a phase. New behaviours have not started yet, so they are first called in the next phase.
        List<Behaviour> behaviours = phases.GetValueOrDefault(phase, registered);
        for (int i = 0, count = behaviours.Count; i < count; i++)
        {
            if (behaviours[i].IsRunning) behaviours[i].Call(phase);
        }
    }

    /// <summary>Removes destroyed behaviours. Hidden ones keep their position, so that the order of the calls stays the same.</summary>
    public void Sweep()
    {
        if (registered.RemoveAll(static behaviour => behaviour.IsDestroyed) == 0) return;
        foreach (List<Behaviour> behaviours in phases.Values) behaviours.RemoveAll(static behaviour => behaviour.IsDestroyed);
    }

    private static Callback[] FindPhases(Type type)
    {
        const BindingFlags Hooks = BindingFlags.Instance | BindingFlags.NonPublic;
        Callback[] hooks = [Callback.FixedStep, Callback.Frame, Callback.LateFrame];
        Callback[] overridden = [.. hooks.Where(hook => type.GetMethod($"On{hook}", Hooks, [])!.DeclaringType != typeof(Behaviour))];
        return type.IsAssignableTo(typeof(IAnimated)) ? [.. overridden, Callback.Animate] : overridden;
    }
}

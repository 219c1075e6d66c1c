/*
 * Maps the runtime class of each state to its single instance. The indexer relies on Find and
 * throws where Find has no result. The table does not know whether the machine runs, so callers
 * pass that in.
 */
namespace Brassfold.Common.Model.Fsm;

/// <summary>Contains the states of one state machine, and finds each of them by its exact class.</summary>
internal sealed class StateTable<TState>(Type machine) where TState : notnull
{
    private readonly Dictionary<Type, TState> states = [];

    public IEnumerable<TState> All => states.Values;

    public TState this[Type type] => Find(type)
        ?? throw new InvalidOperationException($"The given state ({type.Name}) was not present in {machine.Name}");

    /// <summary>
    /// Compares the key only: asking for a base class or interface of a stored state finds nothing.
    /// </summary>
    public TState? Find(Type type) => states.GetValueOrDefault(type);

    public void Add(TState state, bool isRunning)
    {
        if (isRunning) throw new InvalidOperationException($"{machine.Name} has allready started and cannot receive new states");
        if (!states.TryAdd(state.GetType(), state))
            throw new InvalidOperationException($"The given state ({state.GetType().Name}) allready present in {machine.Name}");
    }

    public void CheckCanStart(bool isRunning)
    {
        if (isRunning) throw new InvalidOperationException($"{machine.Name} has allready started");
    }

    public void Clear() => states.Clear();
}

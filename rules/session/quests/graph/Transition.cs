using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <inheritdoc cref="Transition"/>
public interface ITransition
{
    ushort ID { get; }

    /// <summary>The ID of the next node.</summary>
    ushort Target { get; }

    bool IsReady(IEntities entities);
}

/// <summary>A connection to the next node. It is open if all its conditions are met.</summary>
public class Transition(ushort id, ushort target, IEnumerable<ICondition> conditions) : ITransition
{
    private readonly ICondition[] conditions = [.. conditions ?? throw new ArgumentNullException(nameof(conditions))];

    public ushort ID => id;

    public ushort Target => target;

    public bool IsReady(IEntities entities)
    {
        foreach (ICondition condition in conditions)
        {
            if (!condition.IsMatch(entities)) return false;
        }

        return true;
    }

    public override string ToString() => conditions.Length == 0 ? "at once" : "on " + string.Join(" and ", conditions.AsEnumerable());
}

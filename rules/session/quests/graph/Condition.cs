using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <inheritdoc cref="Condition"/>
public interface ICondition
{
    IEntity Entity { get; }
    ushort ID { get; }
    ushort EventID { get; }
    float Value { get; }

    bool IsMatch(IReadonlyEntities entities);
}

/// <summary>A condition that checks one value or one action of the player.</summary>
public sealed class Condition(ushort id, IEntity entity, Predicate predicate, float value) : ICondition
{
    public IEntity Entity { get; } = entity ?? throw new ArgumentNullException(nameof(entity));

    public ushort ID => id;

    public ushort EventID => Entity.Group;

    public float Value => value;

    private Predicate Predicate { get; } = predicate ?? throw new ArgumentNullException(nameof(predicate));

    public bool IsMatch(IReadonlyEntities entities)
    {
        ArgumentNullException.ThrowIfNull(entities);
        return entities.Match(Entity.Group, Entity.ID, Entity.Action, Predicate, Value);
    }

    public override string ToString()
    {
        string fact = $"{Cinderlot.Model.Quests.EventID.NameOf(EventID)} '{Entity.ID}'";
        return Entity.Action ? fact : $"{fact} {Predicates.Describe(Predicate, Value)}";
    }
}

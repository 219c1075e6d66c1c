using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <inheritdoc cref="Option"/>
public interface IOption
{
    ushort ID { get; }

    /// <summary>The ID of the transition that belongs to the option.</summary>
    ushort Transition { get; }

    string LongKey { get; }
    string ShortKey { get; }
    IReadOnlyList<ICondition> VisibilityConditions { get; }
    IReadOnlyList<ICondition> AvailabilityConditions { get; }

    bool IsVisible(IReadonlyEntities entities);

    bool IsAvailable(IReadonlyEntities entities);
}

/// <summary>An option in a dialogue, with the conditions for showing it and for selecting it.</summary>
public sealed class Option(
    ushort id,
    ushort transition,
    string longKey,
    string shortKey,
    IEnumerable<ICondition> visible,
    IEnumerable<ICondition> available) : IOption
{
    public ushort ID => id;
    public ushort Transition => transition;
    public string LongKey => longKey;
    public string ShortKey => shortKey;
    public IReadOnlyList<ICondition> VisibilityConditions { get; } = [.. visible];
    public IReadOnlyList<ICondition> AvailabilityConditions { get; } = [.. available];

    public bool IsVisible(IReadonlyEntities entities) => VisibilityConditions.All(condition => condition.IsMatch(entities));

    public bool IsAvailable(IReadonlyEntities entities) => AvailabilityConditions.All(condition => condition.IsMatch(entities));
}

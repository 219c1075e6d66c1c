using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Quests.Client;

public interface IOption
{
    int ID { get; }

    /// <summary>The key of what the player says.</summary>
    string LongKey { get; }

    /// <summary>The key of what the button says.</summary>
    string ShortKey { get; }

    IReadOnlyList<ICondition> Conditions { get; }
}

public interface ICondition
{
    ushort ID { get; }

    /// <summary>The tested entity, then the amount asked for.</summary>
    IReadOnlyList<string> Values { get; }

    bool Available { get; }
    IPrice? Requirements { get; }
}

/// <summary>An answer that the player can give in a talk.</summary>
public sealed record Option(int ID, string LongKey, string ShortKey, IReadOnlyList<ICondition> Conditions) : IOption;

/// <summary>Something that an answer asks of the player.</summary>
public sealed record Condition(ushort ID, IReadOnlyList<string> Values, bool Available, IPrice? Requirements) : ICondition;

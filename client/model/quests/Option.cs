using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Quests.Client;

public interface IOption
{
    int ID { get; }

    /// <summary>The key of the text that the player says. Empty if he says nothing.</summary>
    string LongKey { get; }

    /// <summary>The key of the text on the button. If it is empty, the button shows what the player says.</summary>
    string ShortKey { get; }

    IReadOnlyList<ICondition> Conditions { get; }
}

public interface ICondition
{
    ushort ID { get; }

    /// <summary>The arguments of the condition: the key of an item, a stat or another value, followed by the required amount.</summary>
    IReadOnlyList<string> Values { get; }

    bool Available { get; }
    IPrice? Requirements { get; }
}

/// <summary>An option that the player can choose in a dialogue.</summary>
public sealed record Option(int ID, string LongKey, string ShortKey, IReadOnlyList<ICondition> Conditions) : IOption;

/// <summary>A condition that the player must meet before he can choose an option.</summary>
public sealed record Condition(ushort ID, IReadOnlyList<string> Values, bool Available, IPrice? Requirements) : ICondition;

using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Quests;

public interface IChangedItemsQuestMenuNote : IQuestMenuNote
{
    IReadOnlyList<IItem> Items { get; }
    IReadOnlyDictionary<CurrencyEnum, int> Currencies { get; }
    IReadOnlyDictionary<ResourceEnum, int> Resources { get; }
}

public interface IAddedItemsQuestMenuNote : IChangedItemsQuestMenuNote;

public interface IConsumedItemsQuestMenuNote : IChangedItemsQuestMenuNote;

/// <summary>A note in a dialogue: the player has received or given away items, currencies or resources.</summary>
public abstract class ChangedItemsQuestMenuNote : QuestMenuNote, IChangedItemsQuestMenuNote
{
    public IReadOnlyList<IItem> Items { get; init; } = [];

    public IReadOnlyDictionary<CurrencyEnum, int> Currencies { get; init; } = new Dictionary<CurrencyEnum, int>();

    public IReadOnlyDictionary<ResourceEnum, int> Resources { get; init; } = new Dictionary<ResourceEnum, int>();

    public bool IsEmpty => Items.Count + Currencies.Count + Resources.Count == 0;

    protected override bool Repeats(QuestMenuNote note) =>
        note is ChangedItemsQuestMenuNote goods
        && goods.GetType() == GetType()
        && goods.Items.SequenceEqual(Items)
        && goods.Currencies.SequenceEqual(Currencies)
        && goods.Resources.SequenceEqual(Resources);
}

/// <summary>A note in a dialogue: the player has received items, currencies or resources.</summary>
public sealed class AddedItemsQuestMenuNote : ChangedItemsQuestMenuNote, IAddedItemsQuestMenuNote;

/// <summary>A note in a dialogue: the player has given away items, currencies or resources.</summary>
public sealed class ConsumedItemsQuestMenuNote : ChangedItemsQuestMenuNote, IConsumedItemsQuestMenuNote;

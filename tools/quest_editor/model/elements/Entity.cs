namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Represents an item with an amount, such as a reward.</summary>
public interface IEntity : IElement
{
    ModelItem<string> Key { get; }
    ModelItem<int> Count { get; }
}

public sealed class Entity(IdInfo ids, string key, int count) : Element(ids), IEntity
{
    public ModelItem<string> Key { get; } = new(key);
    public ModelItem<int> Count { get; } = new(count);
}

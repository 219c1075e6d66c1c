namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Represents a key with an amount, for example of an item that the player receives.</summary>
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

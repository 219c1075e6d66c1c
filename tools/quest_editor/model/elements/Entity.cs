namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>A counted thing, such as an item that the player gets.</summary>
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

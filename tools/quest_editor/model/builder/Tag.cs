namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Represents a label on the card of a quest.</summary>
public interface ITag
{
    IReadOnlyModelItem<string> Name { get; }

    /// <summary>The colour of the label as a hexadecimal number, such as "#005".</summary>
    IReadOnlyModelItem<string> Hex { get; }
}

public sealed class Tag(string name, string hex) : ITag
{
    public IReadOnlyModelItem<string> Name { get; } = new ModelItem<string>(name);

    public IReadOnlyModelItem<string> Hex { get; } = new ModelItem<string>(hex);
}

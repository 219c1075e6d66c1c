namespace Brassfold.Cinderlot.Model.Drop;

public interface IDropPool
{
    IEnumerable<IDropInfo> Pool { get; }
}

/// <summary>Drops of which the player gets one.</summary>
public sealed class DropPool(params IEnumerable<IDropInfo> drops) : IDropPool
{
    public IEnumerable<IDropInfo> Pool { get; } = [.. drops];
}

namespace Brassfold.Cinderlot.Model.Drop;

public interface IDropPool
{
    IEnumerable<IDropInfo> Pool { get; }
}

/// <summary>A group of possible drops. The player gets one of them.</summary>
public sealed class DropPool(params IEnumerable<IDropInfo> drops) : IDropPool
{
    public IEnumerable<IDropInfo> Pool { get; } = [.. drops];
}

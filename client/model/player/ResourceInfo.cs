namespace Brassfold.Cinderlot.Model;

public interface IResourceInfo
{
    ResourceEnum Type { get; }
    int Amount { get; }
}

/// <summary>One resource line of a reward.</summary>
public sealed record ResourceInfo(ResourceEnum Type, int Amount) : IResourceInfo;

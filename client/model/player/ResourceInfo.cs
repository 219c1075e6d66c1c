namespace Brassfold.Cinderlot.Model;

public interface IResourceInfo
{
    ResourceEnum Type { get; }
    int Amount { get; }
}

/// <summary>An amount of a resource in a reward.</summary>
public sealed record ResourceInfo(ResourceEnum Type, int Amount) : IResourceInfo;

namespace Brassfold.Common.Model.Loading;

/// <summary>What a step of loading says of itself: the key of a text, and how far it is, from 0 to 1.</summary>
public readonly record struct LoadingInfo(string Status, float Progress)
{
    public float Progress { get; } = Math.Clamp(Progress, 0, 1);
}

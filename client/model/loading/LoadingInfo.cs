namespace Brassfold.Common.Model.Loading;

/// <summary>The progress of a loading step: the key of its text, and a value from 0 to 1.</summary>
public readonly record struct LoadingInfo(string Status, float Progress)
{
    public float Progress { get; } = Math.Clamp(Progress, 0, 1);
}

namespace Brassfold.Cinderlot.Lib.Model;

/// <inheritdoc cref="TaskTier"/>
public interface ITaskTier
{
    int Difficulty { get; }
    int Reward { get; }
}

/// <summary>The progress that a tier of a task requires, and the points that the player earns with it.</summary>
public sealed record TaskTier(int Difficulty, int Reward) : ITaskTier;

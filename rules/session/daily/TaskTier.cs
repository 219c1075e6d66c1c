namespace Brassfold.Cinderlot.Lib.Model;

/// <inheritdoc cref="TaskTier"/>
public interface ITaskTier
{
    int Difficulty { get; }
    int Reward { get; }
}

/// <summary>The progress at which a task pays, and the score that it pays then.</summary>
public sealed record TaskTier(int Difficulty, int Reward) : ITaskTier;

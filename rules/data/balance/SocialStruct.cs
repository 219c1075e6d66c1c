namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The reward for sharing the game with friends. The game ignores its value.</summary>
public sealed class SocialStruct
{
    public int ShareReward { get; init; }
}

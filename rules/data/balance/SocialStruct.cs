namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The rewards for telling others about the game.</summary>
public sealed class SocialStruct
{
    public int ShareReward { get; init; }
}

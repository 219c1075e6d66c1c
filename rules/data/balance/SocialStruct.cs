namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The rewards for sharing the game with friends.</summary>
public sealed class SocialStruct
{
    public int ShareReward { get; init; }
}

namespace Brassfold.Cinderlot.Model;

/// <summary>How the player ends an outpost mission.</summary>
public enum MissionCompletionEnum
{
    CompleteMissionFreeRequest = 0,
    CompleteMissionWithPriceRequest = 1,
    CompleteMissionWithAdRequest = 2,
}

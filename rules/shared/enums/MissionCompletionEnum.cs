namespace Brassfold.Cinderlot.Model;

/// <summary>
/// How the player ends an outpost mission: for free when little or no time is left, in exchange for gems, or by watching an advertisement.
/// </summary>
public enum MissionCompletionEnum
{
    CompleteMissionFreeRequest = 0,
    CompleteMissionWithPriceRequest = 1,
    CompleteMissionWithAdRequest = 2,
}

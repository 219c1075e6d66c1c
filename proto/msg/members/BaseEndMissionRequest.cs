using Brassfold.Cinderlot.Model;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds constructors for the ways in which a mission can be ended.</summary>
public sealed partial class BaseEndMissionRequest
{
    /// <summary>An order that costs nothing: free, or for an advertisement.</summary>
    public BaseEndMissionRequest(MissionCompletionEnum type, int index, bool completeAndTake)
        : this((int)type, index, completeAndTake, price: 0)
    {
    }

    /// <summary>An order that pays hard currency for the remaining time.</summary>
    public BaseEndMissionRequest(int index, bool completeAndTake, int price)
        : this((int)MissionCompletionEnum.CompleteMissionWithPriceRequest, index, completeAndTake, price)
    {
    }
}

using Brassfold.Cinderlot.Model;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds a constructor for each way to end a mission.</summary>
public sealed partial class BaseEndMissionRequest
{
    /// <summary>Ends the mission for free or for watching an advertisement.</summary>
    public BaseEndMissionRequest(MissionCompletionEnum type, int index, bool completeAndTake)
        : this((int)type, index, completeAndTake, price: 0)
    {
    }

    /// <summary>Ends the mission for gems, depending on the remaining time.</summary>
    public BaseEndMissionRequest(int index, bool completeAndTake, int price)
        : this((int)MissionCompletionEnum.CompleteMissionWithPriceRequest, index, completeAndTake, price)
    {
    }
}

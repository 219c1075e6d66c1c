using Brassfold.Cinderlot.Model;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds constructors for the different ways to end a mission.</summary>
public sealed partial class BaseEndMissionRequest
{
    /// <summary>Creates a request to end a mission for free or as a reward for watching an advertisement.</summary>
    public BaseEndMissionRequest(MissionCompletionEnum type, int index, bool completeAndTake)
        : this((int)type, index, completeAndTake, price: 0)
    {
    }

    /// <summary>Creates a request to end a mission in exchange for gems.</summary>
    public BaseEndMissionRequest(int index, bool completeAndTake, int price)
        : this((int)MissionCompletionEnum.CompleteMissionWithPriceRequest, index, completeAndTake, price)
    {
    }
}

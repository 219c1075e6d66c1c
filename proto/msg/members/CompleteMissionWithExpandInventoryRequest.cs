namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds a constructor for ending a single mission after buying warehouse capacity.</summary>
public sealed partial class CompleteMissionWithExpandInventoryRequest
{
    public CompleteMissionWithExpandInventoryRequest(BaseEndMissionRequest? request, IEnumerable<ExpandInventoryRequest>? upgradesQuantity)
    {
        if (request is not null) CompleteMissionRequests.Add(request);
        UpgradesQuantity.AddRange(upgradesQuantity ?? []);
    }
}

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds a constructor for ending a single mission.</summary>
public sealed partial class CompleteMissionRequest
{
    public CompleteMissionRequest(BaseEndMissionRequest? request)
    {
        if (request is not null) CompleteMissionRequests.Add(request);
    }
}

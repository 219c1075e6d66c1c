namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds a constructor for the usual case of a single order.</summary>
public sealed partial class CompleteMissionRequest
{
    public CompleteMissionRequest(BaseEndMissionRequest? request)
    {
        if (request is not null) CompleteMissionRequests.Add(request);
    }
}

using Tarnel.Rpc.Payload;

namespace Tarnel.Rpc;

/// <summary>Assigns ids to a session's requests and stores those that wait for a response.</summary>
internal sealed class PendingRequests
{
    private readonly Dictionary<uint, RemotingRequest> waiting = [];
    private uint nextId;
    private bool closed;

    /// <summary>
    /// Assigns an id to a request and stores it if it expects a response. Returns false if the session is closed, because there would never
    /// be a response.
    /// </summary>
    public bool TryAdd(RemotingRequest request)
    {
        lock (waiting)
        {
            if (closed) return false;

            request.RequestId = nextId++;
            if (request.ExpectResponse) waiting.Add(request.RequestId, request);
            return true;
        }
    }

    public RemotingRequest? Remove(uint requestId)
    {
        lock (waiting) return waiting.Remove(requestId, out RemotingRequest? request) ? request : null;
    }

    /// <summary>Rejects all further requests. Returns the stored ones, which will never get a response.</summary>
    public RemotingRequest[] Close()
    {
        lock (waiting)
        {
            closed = true;
            RemotingRequest[] unanswered = [.. waiting.Values];
            waiting.Clear();
            return unanswered;
        }
    }
}

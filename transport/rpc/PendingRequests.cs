using Tarnel.Rpc.Payload;

namespace Tarnel.Rpc;

/// <summary>Numbers a session's requests and keeps those that wait for an answer.</summary>
internal sealed class PendingRequests
{
    private readonly Dictionary<uint, RemotingRequest> waiting = [];
    private uint nextId;
    private bool closed;

    /// <summary>False once closed: a request that slipped in after the close would wait for ever.</summary>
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

    /// <summary>Returns the requests that will never be answered.</summary>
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

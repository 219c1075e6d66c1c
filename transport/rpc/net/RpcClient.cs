using System.Net;
using Tarnel.Networking;
using Tarnel.Rpc.Net.Events;
using Tarnel.Rpc.Net.Tcp;

namespace Tarnel.Rpc.Net;

/// <summary>Opens a connection to a server and then a session. The derived class of each transport defines how it connects.</summary>
public abstract class RpcClient : RpcPeer
{
    private readonly Lock statusMutex = new();

    // The queued events about status changes and sessions. The queue raises them in order, even if several threads open and close
    // connections.
    private readonly EventQueue<Action> events = new();

    // Each status change belongs to an attempt, so that an old connection that closes late does not affect a new one.
    private volatile Attempt? current;

    // The attempt to which SetLink assigns the new connection. This may no longer be the current attempt, because the next one may have
    // started before the connection was created.
    private readonly AsyncLocal<Attempt?> opening = new();

    private protected RpcClient(RpcConfiguration configuration, string name) : base(configuration, name)
    {
    }

    public event DOnClientStatusChanged? OnStatusChangedEvent;

    public RpcClientStatus Status { get; private set; }
    public RpcSession? Session { get; private set; }

    public abstract void Start();
    public abstract void Shutdown();

    public Task OpenConnectionAsync(string host, int port, CancellationToken cancellationToken = default) =>
        OpenAsync(token => ConnectAsync(host, port, token), cancellationToken);

    public Task OpenConnectionAsync(IPEndPoint endpoint, CancellationToken cancellationToken = default) =>
        OpenAsync(token => ConnectAsync(endpoint, token), cancellationToken);

    public Task StartSessionNoAuth(CancellationToken cancellationToken = default) =>
        GetOpenLink().StartClientSession(authRequired: false, null, cancellationToken);

    public Task StartSessionWithAuth(object? authObject, CancellationToken cancellationToken = default) =>
        GetOpenLink().StartClientSession(authRequired: true, authObject, cancellationToken);

    protected virtual void OnStatusChanged(RpcClientStatusChangedEventArgs args)
    {
    }

    /// <summary>Connects to the server. The connection must be passed to <see cref="SetLink"/> before the task completes.</summary>
    private protected abstract Task ConnectAsync(string host, int port, CancellationToken cancellationToken);

    /// <inheritdoc cref="ConnectAsync(string, int, CancellationToken)"/>
    private protected abstract Task ConnectAsync(IPEndPoint endpoint, CancellationToken cancellationToken);

    /// <summary>Closes the connection of a failed attempt, if there is one.</summary>
    private protected abstract Task AbandonAsync(ISessionCarrier? connection);

    private protected override void Track(SessionOpenedEventArgs args) =>
        ChangeStatus(AttemptOf(args.Connection), RpcClientStatus.SessionReady, args.Session);

    private protected override void Track(SessionClosedEventArgs args) =>
        ChangeStatus(AttemptOf(args.Connection), RpcClientStatus.Connected);

    private protected virtual async Task OpenAsync(Func<CancellationToken, Task> connect, CancellationToken cancellationToken)
    {
        Attempt attempt = opening.Value = Begin();
        using var linked = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, attempt.Abort.Token);
        try
        {
            await connect(linked.Token).ConfigureAwait(false);
            Logger.Trace("Waiting for session...");
            await (attempt.Link?.Start(linked.Token) ?? throw ClosedPrematurely()).ConfigureAwait(false);
            if (!ChangeStatus(attempt, RpcClientStatus.Connected)) throw ClosedPrematurely();
        }
        catch (Exception error)
        {
            Logger.Error($"Exception on establishing session: {error}");
            await AbandonAsync(attempt.Link?.Connection).ConfigureAwait(false);
            ChangeStatus(attempt, RpcClientStatus.Disconnected);
            throw;
        }
    }

    private protected void SetLink(RpcLink link) => opening.Value?.Link = link;

    /// <summary>Cancels the current attempt if it is still connecting, and returns it.</summary>
    private protected Attempt? Abort()
    {
        Attempt? attempt = current;
        attempt?.Abort.Cancel();
        return attempt;
    }

    private protected Attempt? AttemptOf(object connection) =>
        current is { } attempt && attempt.Link?.Connection == connection ? attempt : null;

    /// <param name="from">
    /// The status that the client must have. If its status differs, nothing changes. If null, any status is accepted.
    /// </param>
    private protected bool ChangeStatus(
        Attempt? attempt, RpcClientStatus newStatus, RpcSession? session = null, RpcClientStatus? from = null)
    {
        lock (statusMutex)
        {
            if (attempt is null || attempt != current || from is not null && from != Status) return false;

            if (Session is { } ended) EndSession(ended, attempt.Link!.Connection);
            if (newStatus != Status) SetStatus(newStatus);
            if (session is not null) BeginSession(session, attempt.Link!.Connection);
            if (newStatus == RpcClientStatus.Disconnected) current = null;
        }
        events.Flush(static raise => raise());
        if (newStatus == RpcClientStatus.Disconnected) attempt.Ended.TrySetResult();
        return true;
    }

    private static OperationCanceledException ClosedPrematurely() => new("Connection was closed prematurely");

    private RpcLink GetOpenLink() => current is { Link: { } link } && Status != RpcClientStatus.Connecting
        ? link
        : throw new InvalidOperationException($"{Name} is not connected");

    private Attempt Begin()
    {
        Attempt attempt;
        lock (statusMutex)
        {
            if (current is not null) throw new InvalidOperationException($"Wrong status {Status}, expected {RpcClientStatus.Disconnected}");
            current = attempt = new Attempt();
            SetStatus(RpcClientStatus.Connecting);
        }
        events.Flush(static raise => raise());
        return attempt;
    }

    private void BeginSession(RpcSession session, IRpcConnection connection)
    {
        Session = session;
        events.Add(() => RaiseEvents(new SessionOpenedEventArgs(session, connection)));
    }

    private void EndSession(RpcSession session, IRpcConnection connection)
    {
        Session = null;
        SetStatus(RpcClientStatus.Connected);
        events.Add(() =>
        {
            // Makes sure that the session is closed before its closed event is raised. If the connection closes while the user disconnects
            // the client, another thread may close the session later than this line.
            session.Close();
            RaiseEvents(new SessionClosedEventArgs(session, connection));
        });
    }

    private void SetStatus(RpcClientStatus newStatus)
    {
        Logger.Info($"Changed status from {Status} to {newStatus}");
        var args = new RpcClientStatusChangedEventArgs(this, Status, newStatus);
        events.Add(() => RaiseEvents(args));
        Status = newStatus;
    }

    private void RaiseEvents(RpcClientStatusChangedEventArgs args)
    {
        Raise(nameof(OnStatusChanged), () => OnStatusChanged(args));
        Raise(nameof(OnStatusChangedEvent), () => OnStatusChangedEvent?.Invoke(args));
    }

    private protected sealed class Attempt
    {
        public CancellationTokenSource Abort { get; } = new();

        /// <summary>Completes when the client is disconnected.</summary>
        public TaskCompletionSource Ended { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);

        public RpcLink? Link { get; set; }
    }
}

using Tarnel.Logging;
using Tarnel.Rpc.Net.Events;

namespace Tarnel.Rpc.Net;

/// <summary>
/// The base class for RPC clients and servers. For each event, it first calls a method of the derived class and then the subscribers, on
/// the configured synchronization context.
/// </summary>
public abstract class RpcPeer : IRpcPeer
{
    private readonly RpcConfiguration configuration;

    private protected RpcPeer(RpcConfiguration configuration, string name)
    {
        ArgumentNullException.ThrowIfNull(configuration);
        ArgumentNullException.ThrowIfNull(configuration.SessionFactory, nameof(configuration.SessionFactory));
        configuration.Lock();
        this.configuration = configuration;
        Name = name;

        Logger = configuration.LogManager.GetLogger(name);
        Logger.Meta["kind"] = GetType().Name;
        Logger.Meta["tag"] = new RefLogLabel(() => Tag);
    }

    public event DOnSessionOpened? OnSessionOpenedEvent;
    public event DOnSessionClosed? OnSessionClosedEvent;

    public string? Tag { get; set; }

    protected ILogger Logger { get; }

    private protected string Name { get; }

    void IRpcPeer.OnSessionOpened(SessionOpenedEventArgs args) => Track(args);

    void IRpcPeer.OnSessionClosed(SessionClosedEventArgs args) => Track(args);

    protected virtual void OnSessionOpened(SessionOpenedEventArgs args)
    {
    }

    protected virtual void OnSessionClosed(SessionClosedEventArgs args)
    {
    }

    /// <summary>Lets a derived class do regular work. Called by the polling thread at every poll.</summary>
    protected virtual void PollEvents()
    {
    }

    private protected virtual void Track(SessionOpenedEventArgs args) => RaiseEvents(args);

    private protected virtual void Track(SessionClosedEventArgs args) => RaiseEvents(args);

    private protected void RaiseEvents(SessionOpenedEventArgs args)
    {
        Raise(nameof(OnSessionOpened), () => OnSessionOpened(args));
        Raise(nameof(OnSessionOpenedEvent), () => OnSessionOpenedEvent?.Invoke(args));
    }

    private protected void RaiseEvents(SessionClosedEventArgs args)
    {
        Raise(nameof(OnSessionClosed), () => OnSessionClosed(args));
        Raise(nameof(OnSessionClosedEvent), () => OnSessionClosedEvent?.Invoke(args));
    }

    private protected void Raise(string member, Action delivery) => configuration.SynchronizeSafe(Logger, $"{Name}.{member}", delivery);
}

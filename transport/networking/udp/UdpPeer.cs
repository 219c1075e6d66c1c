using System.Net;
using Tarnel.Logging;
using Tarnel.Networking.Messages;
using Tarnel.Networking.Udp.Events;

namespace Tarnel.Networking.Udp;

/// <summary>The owner of UDP connections: it makes them, polls them and raises their events.</summary>
public abstract class UdpPeer
{
    protected UdpPeer(UdpConfigurationPeer configuration, string loggerName)
    {
        ArgumentNullException.ThrowIfNull(configuration);
        configuration.Lock();
        Configuration = configuration;
        Logger = configuration.LogManager.GetLogger(loggerName);
        Logger.Meta["kind"] = GetType().Name;
    }

    public UdpConfigurationPeer Configuration { get; }
    public object? Tag { get; set; }
    public bool IsStarted { get; private set; }
    public bool IsBound => LocalEndpoint is not null;

    /// <summary>Tells which port the system chose for port 0.</summary>
    public IPEndPoint? LocalEndpoint { get; private protected set; }

    protected ILogger Logger { get; }

    public virtual void Start() => throw new NotImplementedException();

    public virtual void Shutdown() => throw new NotImplementedException();

    public RawMessage CreateMessage(int size = 0) => new(Configuration.MemoryManager, Configuration.MemoryManager.GetStream(size));

    public RawMessage CreateMessage(ReadOnlySpan<byte> segment) =>
        new(Configuration.MemoryManager, Configuration.MemoryManager.GetStream(segment));

    protected virtual void OnConnectionOpened(ConnectionOpenedEventArgs args)
    {
    }

    protected virtual void OnConnectionClosed(ConnectionClosedEventArgs args)
    {
    }

    protected virtual void OnConnectionStatusChanged(ConnectionStatusChangedEventArgs args)
    {
    }

    /// <summary>Runs on every pass of the polling thread.</summary>
    protected virtual void PollEvents()
    {
    }

    /// <summary>Lets a derived peer use connections of its own kind.</summary>
    protected virtual UdpConnection CreateConnection() => new(this);
}

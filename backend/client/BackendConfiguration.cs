using Tarnel.Logging;
using Tarnel.Networking.Cryptography;
using Tarnel.Rpc.Net;

namespace Zelkor.ZelkorLib.Backend;

/// <summary>
/// The basic settings of a backend connection. They become read-only when a client is created from them.
/// </summary>
public abstract class BackendConfiguration
{
    /// <summary>How many incoming calls may wait or run on a client. Further calls are rejected.</summary>
    internal const int ClientQueueLimit = 12;

    private bool locked;

    /// <summary>How long a call waits for its response unless the caller sets another timeout, in milliseconds.</summary>
    public int DefaultExecutionTimeout { get; set => field = Checked(value); } = 10_000;

    /// <summary>How long a login waits for its response, in milliseconds.</summary>
    public int DefaultStartSessionTimeout { get; set => field = Checked(value); } = 15_000;

    /// <summary>The minimum size of messages that are compressed, in bytes.</summary>
    public int CompressionThreshold { get; set => field = Checked(value); } = 1300;

    /// <summary>The log for messages of this library, except for those of its connections.</summary>
    public ILogManager LogManager { get; set => field = Required(value); } = Tarnel.Logging.LogManager.Dummy;

    /// <summary>The log to which session classes write with their <c>UserLogger</c>.</summary>
    public ILogManager LogManagerUser { get; set => field = Required(value); } = Tarnel.Logging.LogManager.Dummy;

    public void Lock() => locked = true;

    protected virtual void FillInnerConfiguration(RpcConfiguration inner)
    {
        inner.LogManager = LogManager;
        inner.OrderedExecution = true;
        inner.OrderedExecutionMaxQueue = ClientQueueLimit;
        inner.DefaultExecutionTimeout = DefaultExecutionTimeout;
        inner.CompressionThreshold = CompressionThreshold;
        inner.SetCipher<Aes128Cipher>();
    }

    protected void CheckLocked()
    {
        if (locked) throw new InvalidOperationException("Configuration is locked in read only mode");
    }

    protected T Checked<T>(T value)
    {
        CheckLocked();
        return value;
    }

    protected T Required<T>(T? value) where T : class => Checked(value) ?? throw new ArgumentNullException(nameof(value));
}

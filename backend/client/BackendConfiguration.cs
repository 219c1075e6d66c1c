using Tarnel.Logging;
using Tarnel.Networking.Cryptography;
using Tarnel.Rpc.Net;

namespace Zelkor.ZelkorLib.Backend;

/// <summary>The settings that both ends of a backend connection have; they are fixed once something was built from them.</summary>
public abstract class BackendConfiguration
{
    /// <summary>How many incoming calls may wait or run on a client before it refuses one.</summary>
    internal const int ClientQueueLimit = 12;

    private bool locked;

    /// <summary>Milliseconds that a call waits for its answer unless it names another limit.</summary>
    public int DefaultExecutionTimeout { get; set => field = Checked(value); } = 10_000;

    /// <summary>Milliseconds that a login waits for its answer.</summary>
    public int DefaultStartSessionTimeout { get; set => field = Checked(value); } = 15_000;

    /// <summary>The size in bytes from which a message is compressed.</summary>
    public int CompressionThreshold { get; set => field = Checked(value); } = 1300;

    /// <summary>For the library's own lines.</summary>
    public ILogManager LogManager { get; set => field = Required(value); } = Tarnel.Logging.LogManager.Dummy;

    /// <summary>For the lines of the game's session.</summary>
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

using Tarnel.Networking;
using Tarnel.Networking.Cryptography;
using Tarnel.Networking.Messages;
using Tarnel.Rpc.Cryptography;
using Tarnel.Rpc.Middleware;
using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc.Net;

/// <summary>The settings for the connections and sessions of a client or server. Sizes are in bytes and times in milliseconds.</summary>
public class RpcConfiguration : LockableConfiguration
{
    private ICipherFactory? cipherFactory;

    public ISessionFactory? SessionFactory { get; set => field = Required(value); }
    public RpcSerializer Serializer { get; set => field = Required(value); } = new();
    public RemotingInvocationRules RemotingInvocationRules { get; set => field = Unlocked(value); } = RemotingInvocationRules.Default;

    /// <summary>How long a call waits for its response unless the caller sets another timeout. With -1, there is no timeout.</summary>
    public int DefaultExecutionTimeout { get; set => field = Unlocked(value); } = -1;

    public bool OrderedExecution { get; set => field = Unlocked(value); }
    public int OrderedExecutionMaxQueue { get; set => field = Unlocked(value); } = 32;
    public int CompressionThreshold { get; set => field = Unlocked(value); } = 1024;
    public int MaxUnpackedMessageSize { get; set => field = Unlocked(value); } = RawMessage.DefaultMaxUnpackedSize;

    /// <summary>
    /// The maximum memory that one received message may use, estimated before it is parsed. With the default value, nothing is estimated,
    /// which is only safe if the other side is trusted.
    /// </summary>
    public int MaxMessageMemory { get; set => field = Unlocked(value); } = int.MaxValue;

    public KeyExchangeModulus KeyExchangeModulus { get; set => field = Required(value); } = KeyExchangeModulus.Default;

    /// <summary>
    /// The maximum total size of the ordered calls that wait or run. It is measured after decompression, so that small compressed messages
    /// cannot fill the memory.
    /// </summary>
    public int OrderedExecutionMaxQueueSize { get; set => field = Unlocked(value); } = 2 * RawMessage.DefaultMaxUnpackedSize;

    /// <summary>
    /// The time limit for the key exchange and the authentication: on a server for both together, on a client for each of them. With -1,
    /// there is none.
    /// </summary>
    public int HandshakeTimeout { get; set => field = Unlocked(value); } = 10000;

    /// <summary>
    /// Whether error responses contain stack traces. Use this only for development. Without stack traces, the responses still contain the
    /// type of the exception.
    /// </summary>
    public bool SendStackTraces { get; set => field = Unlocked(value); }

    /// <summary>The default scheduler for incoming calls: the thread pool, or the synchronization context if one is set.</summary>
    public TaskScheduler TaskScheduler { get; private set; } = TaskScheduler.Default;

    public bool IsCipherSet => cipherFactory is not null;

    public void SetCipher<T>() where T : ICipher, new() => cipherFactory = Unlocked(new CipherFactory<T>());

    public ICipher CreateNewCipher() => cipherFactory?.CreateNewCipher() ?? throw new NullReferenceException("Cipher not set");

    public override void SetSynchronizationContext(SynchronizationContext context)
    {
        base.SetSynchronizationContext(context);
        TaskScheduler = new SynchronizationContextTaskScheduler(context);
    }

    public virtual void Lock()
    {
        if (IsLocked) throw new InvalidOperationException("RpcConfiguration already locked");
        IsLocked = true;
    }

    internal Middlewares CreateMiddlewares(IMiddlewareConnection connection)
    {
        var chain = new Middlewares();
        chain.Add(new CompressionMiddleware(CompressionThreshold, connection, LogManager));
        if (IsCipherSet) chain.Add(new EncryptionMiddleware(connection, LogManager, CreateNewCipher(), KeyExchangeModulus));
        return chain;
    }
}

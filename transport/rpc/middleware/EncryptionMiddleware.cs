using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Networking.Cryptography;
using Tarnel.Networking.Messages;
using Tarnel.Rpc.Cryptography;
using Tarnel.Util;

namespace Tarnel.Rpc.Middleware;

/// <summary>Exchanges a key with the other side and then encrypts all messages. It owns the cipher.</summary>
public sealed class EncryptionMiddleware(
    IMiddlewareConnection connection, ILogManager logManager, ICipher cipher, KeyExchangeModulus modulus) : IMiddleware, IDisposable
{
    private readonly ILogger logger = logManager.GetLogger(nameof(EncryptionMiddleware));
    private readonly IMiddlewareConnection connection = connection ?? throw new ArgumentNullException(nameof(connection));
    private readonly ICipher cipher = cipher ?? throw new ArgumentNullException(nameof(cipher));
    private readonly DiffieHellmanImpl dh = new(cipher, modulus);
    private readonly TaskCompletionSource exchange = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private volatile bool isListening;
    private volatile bool done;

    public bool WaitsForPeer => isListening && !exchange.Task.IsCompleted;

    public async Task Start(CancellationToken cancellationToken)
    {
        using CancellationTokenRegistration registration = cancellationToken.Register(Cancel);
        Task requestSent = connection.IsClientConnection ? SendHandshakeRequest() : Task.CompletedTask;
        isListening = true;

        await requestSent.ConfigureAwait(false);
        await exchange.Task.ConfigureAwait(false);
    }

    public void MiddlewareMessage(RawMessage message)
    {
        ArgumentNullException.ThrowIfNull(message);
        try
        {
            if (connection.IsClientConnection) dh.RecvHandshakeResponse(message);
            else RecvHandshakeRequest(message);
        }
        catch (Exception error)
        {
            exchange.TryFail(new InvalidOperationException(connection.IsClientConnection
                ? $"Handshake failed for {connection}. Closing... {error}"
                : $"Failed to proceed handshake request: {error}"));
            return;
        }

        logger.Debug($"#{connection.Id} common key set!");
        done = true;
        exchange.TrySetResult();
    }

    public RawMessage SendMessage(RawMessage message)
    {
        if (!done) return message;

        using (message)
        {
            if (message.Encrypted) throw new InvalidOperationException("Got already encrypted message");
            RawMessage encrypted = message.Encrypt(cipher);
            logger.Trace($"#{connection.Id} encrypted {message} to {encrypted}");
            return encrypted;
        }
    }

    public RawMessage ReceiveMessage(RawMessage message)
    {
        using (message)
        {
            if (!message.Encrypted) throw new InvalidOperationException("Got unencrypted message");
            RawMessage decrypted = message.Decrypt(cipher);
            logger.Trace($"#{connection.Id} decrypted {message} to {decrypted}");
            return decrypted;
        }
    }

    public void Dispose()
    {
        Cancel();
        cipher.Dispose();
    }

    private void Cancel() => exchange.TryFail(new OperationCanceledException("Middleware initialization cancelled"));

    private async Task SendHandshakeRequest()
    {
        using RawMessage request = connection.CreateMessage();
        dh.SendHandshakeRequest(request);
        await connection.SendMessageWithMiddlewaresAsync(request, DeliveryType.ReliableOrdered, channel: 0).ConfigureAwait(false);
        logger.Debug($"#{connection.Id} secure handshake request sent!");
    }

    private void RecvHandshakeRequest(RawMessage request)
    {
        logger.Debug($"#{connection.Id} got secure handshake request");
        RawMessage response = connection.CreateMessage();
        try
        {
            dh.RecvHandshakeRequest(request, response);
        }
        catch
        {
            response.Dispose();
            throw;
        }

        // The response is sent unencrypted. It has already passed the middlewares when the call below returns, so encryption can start
        // immediately.
        _ = connection.SendMessageWithMiddlewaresAsync(response, DeliveryType.ReliableOrdered, channel: 0);
    }
}

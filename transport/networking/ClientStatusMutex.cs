namespace Tarnel.Networking;

/// <summary>Allows only one asynchronous status change of a client at a time.</summary>
/// <remarks>The game does not use this. It is kept for other programs that use this library.</remarks>
public sealed class ClientStatusMutex : IDisposable
{
    private readonly SemaphoreSlim semaphore = new(1, 1);

    public Task WaitForStatusChange(CancellationToken cancellationToken = default) => semaphore.WaitAsync(cancellationToken);

    public void EndStatusChange() => semaphore.Release();

    public void Dispose() => semaphore.Dispose();
}

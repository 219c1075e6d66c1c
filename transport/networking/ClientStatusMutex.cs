namespace Tarnel.Networking;

/// <summary>Allows only one asynchronous status change of a client at a time.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class ClientStatusMutex : IDisposable
{
    private readonly SemaphoreSlim semaphore = new(1, 1);

    public Task WaitForStatusChange(CancellationToken cancellationToken = default) => semaphore.WaitAsync(cancellationToken);

    public void EndStatusChange() => semaphore.Release();

    public void Dispose() => semaphore.Dispose();
}

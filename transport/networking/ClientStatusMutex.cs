namespace Tarnel.Networking;

/// <summary>Lets one asynchronous change of a client's status run at a time.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class ClientStatusMutex : IDisposable
{
    private readonly SemaphoreSlim semaphore = new(1, 1);

    public Task WaitForStatusChange(CancellationToken cancellationToken = default) => semaphore.WaitAsync(cancellationToken);

    public void EndStatusChange() => semaphore.Release();

    public void Dispose() => semaphore.Dispose();
}

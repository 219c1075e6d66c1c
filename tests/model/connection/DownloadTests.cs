/*
 * Checks that file downloads which get no answer are repeated and finally fail with a timeout. The
 * server double lists six files but leaves every download pending, and a fake clock supplies the
 * time. The test alternates between advancing this clock and running frames of the stage, which
 * carry the continuations.
 */
using Microsoft.Extensions.Time.Testing;
using Zelkor.ZelkorClient.Storage;
using File = Zelkor.ZelkorLib.Services.File;
using VersionedStorage = Zelkor.ZelkorClient.Storage.Storage;

namespace Cinderlot.Client.Model.Tests.Connection;

public sealed class DownloadTests
{
    [Fact]
    public void Downloads_without_a_response_are_retried_until_they_time_out()
    {
        using var stage = new Stage();
        var clock = new FakeTimeProvider();
        var server = new SilentServer();
        var files = new VersionedStorage(server, Path.Combine(Path.GetTempPath(), "no-such-cache"), _ => true, clock);
        stage.RunUntil(files.LoadMetaAsync());

        Task loading = files.LoadFilesAsync();
        // Four of the six files are requested at once; the other two have to wait for a free
        // place.
        Assert.Equal(4, server.Requested.Count);

        // Runs a fixed number of frames, because no other thread is involved. RunUntil would pause after each frame, and hundreds of pauses
        // can exceed its time limit on a busy machine.
        for (int frame = 0; frame < 300; frame++)
        {
            clock.Advance(TimeSpan.FromMilliseconds(100));
            stage.RunFrames();
        }

        // This is the exception type of the storage, not System.TimeoutException.
        Assert.IsType<Brassfold.Common.Model.Storage.TimeoutException>(loading.Exception?.InnerException);
        // More requests than different files means that at least one file was requested again.
        Assert.True(server.Requested.Count > server.Requested.Distinct().Count());
    }

    private sealed class SilentServer : IPublishedFiles
    {
        public List<File> Requested { get; } = [];

        public Task<IReadOnlyList<File>> ListAsync() =>
            Task.FromResult<IReadOnlyList<File>>([.. Enumerable.Range(0, 6).Select(number => new File { Filename = $"{number}.csv" })]);

        public Task<byte[]> DownloadAsync(File file, CancellationToken token)
        {
            Requested.Add(file);
            // Nothing keeps the source of this task, so it can't complete, and the token is
            // ignored too. Giving up is left to the caller.
            return new TaskCompletionSource<byte[]>().Task;
        }
    }
}

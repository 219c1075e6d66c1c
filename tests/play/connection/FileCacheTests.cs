/*
 * Runs a game client against a test host and checks which files it requests over HTTP and what its
 * cache folder then holds. The constructor puts a tap on the web requests that records the
 * requested names, and tests clear that queue between two starts to see only the second one. Some
 * tests damage the cache on disk or a response on its way to the client. xUnit creates a new
 * instance for each test case, so host, client and queue are not shared.
 */
using System.Collections.Concurrent;
using System.IO.Compression;
using System.Text;
using System.Text.RegularExpressions;
using Brassfold.Common.Model.Loading;
using Cinderlot.Host;
using Tarnel.Networking.Messages;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class FileCacheTests : IDisposable
{
    private const string SettingsFile = "ClientSettings.csv";

    private readonly TestHost host = new();
    private readonly ConcurrentQueue<string> requested = [];
    private readonly TestClient game;

    public FileCacheTests()
    {
        game = host.AddClient();
        host.Web.Requests.Tap = piece =>
        {
            // Records the last part of the path: "GET /a/files HTTP/1.1" gives "files", because
            // \S* cannot cross the space before HTTP. Only a request line at the start of a piece
            // is seen.
            if (Regex.Match(Encoding.ASCII.GetString(piece.Span), @"^GET \S*/([\w.]+)") is { Success: true } get)
                requested.Enqueue(get.Groups[1].Value);
            return piece;
        };
    }

    private string Folder => game.Device.PersistentDataPath;

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_first_start_downloads_the_game_files_to_the_cache_and_the_second_start_only_checks_their_list()
    {
        game.LogIn();
        AwaitCache();
        // The count includes storage_metadata, which AwaitCache has just found in the folder.
        Assert.Equal(13, Directory.GetFiles(Folder).Length);
        Assert.Equal(13, requested.Count);

        requested.Clear();
        List<float> progress = [];
        // Bound before the run so that the whole course of the progress is collected. The
        // comparison with the sorted list below allows equal neighbours but no step back.
        game.Launch().Get<ILoadingProgressModel>().Progress.Bind(progress.Add);
        game.RunUntil<ILaunchSuccedState>();

        Assert.Equal(["files"], requested);
        Assert.Equal(progress.Order(), progress);
        Assert.Equal(1, progress[^1]);
        Assert.True(progress.Count > 10);
    }

    [Fact]
    public void Only_the_changed_file_of_the_cache_is_downloaded_again()
    {
        game.LogIn();
        AwaitCache();
        string cached = Path.Combine(Folder, SettingsFile);
        // The replacement has the same length, so a check of the file size alone would not notice
        // it.
        File.WriteAllText(cached, File.ReadAllText(cached).Replace("papers", "pagers"));
        requested.Clear();

        game.LogIn();

        Assert.Equal(["files", SettingsFile], requested);
        Assert.StartsWith("/papers", game.Get<IClientSettingsStorage>().Get("public_link_privacy_policy"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_incomplete_or_damaged_download_is_not_used(bool isCutOff)
    {
        // Compresses the file here to know which bytes to look for in the responses. If the host
        // sent other bytes, nothing would be damaged and the count of two requests below would
        // fail.
        using var packed = new MemoryStream();
        Gzip.Compress(File.ReadAllBytes(Path.Combine(new HostSettings().GameFiles, SettingsFile)), packed);
        byte[] response = packed.ToArray();
        int damaged = 0;
        host.Web.Responses.Tap = piece =>
        {
            int start = piece.Span.IndexOf(response);
            // Exchange returns 0 only for the first match, so the repeated download passes intact.
            // Pieces without the file return before the exchange and do not use up the damage.
            if (start < 0 || Interlocked.Exchange(ref damaged, 1) == 1) return piece;

            // The cut ends before the changed byte, so that byte reaches the client only in the
            // case that keeps the full length.
            int middle = start + response.Length / 2;
            piece.Span[middle]++;
            return isCutOff ? piece[..middle] : piece;
        };

        game.LogIn();

        Assert.Equal(2, requested.Count(name => name == SettingsFile));
        Assert.StartsWith("/papers", game.Get<IClientSettingsStorage>().Get("public_link_privacy_policy"));
    }

    /// <summary>
    /// The first two lists name the same diary.txt, once directly and once through "..". The others
    /// have missing fields, a null entry or no JSON at all.
    /// </summary>
    [Theory]
    [InlineData("""[{"nme":"diary.txt","ver":"1.0","md5":"x"}]""")]
    [InlineData("""[{"nme":"sub/../diary.txt","ver":"1.0","md5":"x"}]""")]
    [InlineData("""[{"nme":"ClientSettings.csv"}]""")]
    [InlineData("[null]")]
    [InlineData("not json")]
    public void A_damaged_cache_list_does_not_cause_the_deletion_of_files_outside_the_cache(string list)
    {
        string diary = Path.Combine(Folder, "diary.txt");
        File.WriteAllText(diary, "mine");
        // The braces close the stream before the login, which writes the end of the compressed
        // data and releases the file.
        using (var packed = new GZipStream(File.Create(Path.Combine(Folder, "storage_metadata")), CompressionMode.Compress))
            packed.Write(Encoding.UTF8.GetBytes(list));

        game.LogIn();
        // The planted list already satisfies AwaitCache, so the test first waits for a file that
        // only the download can bring.
        game.RunUntil(() => File.Exists(Path.Combine(Folder, SettingsFile)));
        AwaitCache();

        Assert.True(File.Exists(diary));
    }

    /// <summary>
    /// Creates a new FileInfo for each check because an instance keeps the state it has read. The
    /// length matters because a file exists, still empty, before its content is written.
    /// </summary>
    private void AwaitCache() =>
        game.RunUntil(() => new FileInfo(Path.Combine(Folder, "storage_metadata")) is { Exists: true, Length: > 0 });
}

/*
 * Checks how assets are found, listed and loaded from a game folder on disk. The constructor fills
 * a temporary folder with four copies of one sample image and a catalogue, then starts a stage on
 * it. The tests call the static AssetMap, ResourceLoader and ResourceLoaderUI, which work on the
 * content of that stage, while the log collects what the stage's logger receives after the start.
 * Finish drives asynchronous loading by running frames, and Dispose removes the stage and the
 * folder.
 */
using Brassfold.Common.Model.Assets;
using Brassfold.Common.Model.Assets.Bundles;
using Brassfold.Common.Model.Loading;
using Cinderlot.Engine.Drawing;

namespace Cinderlot.Client.Model.Tests.Assets;

public sealed class AssetTests : IDisposable
{
    /// <summary>
    /// The bundles list decides which folders count as bundles: kit/coin belongs to "kit", whereas
    /// faces/hob gets an empty bundle name. The alias inserts the part matched by the star, so
    /// Portraits/hob_icon shows the image faces/hob but keeps its own identifier.
    /// </summary>
    private const string Catalogue = """
        <Catalogue>
          <Asset path="Prefabs/Settings/ResourceMap" type="AssetMap" bundles="kit; town" />
          <Alias path="Portraits/*_icon" to="faces/{*}" />
        </Catalogue>
        """;

    private static readonly string SampleImage = Path.Combine(ContentLibrary.GameFolder, "art", "kit", "badge.png");

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    private readonly List<string> log = [];
    private readonly Stage stage;

    public AssetTests()
    {
        foreach (string image in (string[])["kit/Coin", "town/back", "town/roofs/red", "faces/hob"])
        {
            Directory.CreateDirectory(Path.GetDirectoryName(FileOf(image))!);
            File.Copy(SampleImage, FileOf(image));
        }

        File.WriteAllText(Path.Combine(folder.FullName, "art", "catalogue.xml"), Catalogue);
        stage = new Stage(new() { Content = new([folder.FullName], [typeof(AssetMap).Assembly]) });
        stage.Start();
        // Subscribes after the start, so that startup messages can't disturb the test that expects
        // first an empty log and then a single line.
        stage.Logger.Received += (line, _, _) => log.Add(line);
    }

    [Theory]
    [InlineData("KIT/coin.webp", "kit/coin", "kit")]
    [InlineData("town/roofs/red", "town/roofs/red", "town")]
    [InlineData("faces/hob", "faces/hob", "")]
    [InlineData("Portraits/hob_icon", "portraits/hob_icon", "")]
    public void An_asset_is_found_regardless_of_case_and_extension(string requested, string identifier, string bundle)
    {
        AssetPath found = AssetMap.ResolvePath(requested);

        Assert.Equal((identifier, bundle), (found.Identifier, found.BundleID));
        Assert.NotNull(ResourceLoader.Load<Sprite>(requested));
    }

    [Theory]
    [InlineData("kit/gem", "Resource gem not represented in directory kit/")]
    [InlineData("Portraits/unknown_icon", "Directory portraits/ not represented in AssetMap")]
    [InlineData(AssetMap.Path, "not found in \"prefabs/settings/resourcemap\"")] // The asset exists but is not an image.
    public void If_an_asset_is_missing_the_loader_returns_null_and_logs_an_error_only_if_the_caller_wants_it(
        string requested, string message)
    {
        // Portraits/unknown_icon matches the alias, but there is no image faces/unknown, so it
        // counts as missing as well.
        Assert.Null(ResourceLoader.Load<Sprite>(requested, throwResourceNotFoundError: false));
        Assert.Empty(log);

        Assert.Null(ResourceLoader.Load<Sprite>(requested));
        Assert.Contains(message, Assert.Single(log));
    }

    [Fact]
    public void An_asset_directory_does_not_list_the_assets_in_its_subfolders() =>
        Assert.Equal(["town/back"], ResourceLoader.GetPaths("Town/").Select(asset => asset.Path));

    [Fact]
    public void If_an_image_and_its_fallback_are_missing_the_error_names_the_path_of_the_image()
    {
        // There is no kit/gem, so the fallback is returned, as the very object that a direct load
        // gives.
        Assert.Same(ResourceLoader.Load<Sprite>("kit/coin"), ResourceLoaderUI.LoadSpriteByPath("kit/gem", "kit/coin"));
        Assert.Equal("kit/gem", Assert.Throws<SpriteNotFoundException>(() => ResourceLoaderUI.LoadSpriteByPath("kit/gem", "kit/ore")).Path);
        // An empty path throws even though the fallback exists, so a fallback does not hide a
        // forgotten path.
        Assert.Throws<NullOrEmptyPathException>(() => ResourceLoaderUI.LoadSpriteByPath("", "kit/coin"));
    }

    [Fact]
    public void An_asset_bundle_that_failed_to_load_can_be_loaded_again()
    {
        var loader = new AssetBundleLoader(stage.Resources);
        var progress = new LoadingProgress("", priority: 0, weight: 1);
        File.WriteAllText(FileOf("town/back"), "damaged");

        // The failed attempt must leave nothing behind that blocks the next one, because the same
        // loader and progress are used again below.
        Assert.IsType<InvalidDataException>(Finish(() => loader.LoadAsync(progress)).Exception?.InnerException);
        File.Copy(SampleImage, FileOf("town/back"), overwrite: true);
        Assert.True(Finish(() => loader.LoadAsync(progress)).IsCompletedSuccessfully);
        // With the file gone, the sprite below can come only from what the bundle has already
        // loaded.
        File.Delete(FileOf("town/back"));

        Assert.Equal(("loading_assets", 1), (progress.Status, progress.Progress));
        Assert.True(ResourceLoader.Load<Sprite>("town/back")!.Size.X > 0);
    }

    public void Dispose()
    {
        stage.Dispose();
        folder.Delete(recursive: true);
    }

    private string FileOf(string image) => Path.Combine(folder.FullName, "art", $"{image}.png");

    /// <summary>
    /// Runs frames until the task has ended, because its continuations need the stage. A failed
    /// task is returned rather than awaited, so that the caller can inspect its exception.
    /// </summary>
    private Task Finish(Func<Task> start)
    {
        // Restores the synchronization context of the stage, which xUnit has replaced after the constructor.
        stage.Enter();
        Task load = start();
        bool ended = SpinWait.SpinUntil(
            () =>
            {
                stage.RunFrames();
                return load.IsCompleted;
            },
            TimeSpan.FromMinutes(1));
        Assert.True(ended, "The bundle was not loaded within a minute");
        return load;
    }
}

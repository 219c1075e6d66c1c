using Brassfold.Common.Model.Assets;
using Brassfold.Common.Model.Assets.Bundles;
using Brassfold.Common.Model.Loading;
using Cinderlot.Engine.Drawing;

namespace Cinderlot.Client.Model.Tests.Assets;

public sealed class AssetTests : IDisposable
{
    private const string Catalogue = """
        <Catalogue>
          <Asset path="Prefabs/Settings/ResourceMap" type="AssetMap" bundles="kit; town" />
          <Alias path="Portraits/*_icon" to="faces/{*}" />
        </Catalogue>
        """;

    private static readonly string AnyPicture = Path.Combine(ContentLibrary.GameFolder, "art", "kit", "badge.png");

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    private readonly List<string> log = [];
    private readonly Stage stage;

    public AssetTests()
    {
        foreach (string picture in (string[])["kit/Coin", "town/back", "town/roofs/red", "faces/hob"])
        {
            Directory.CreateDirectory(Path.GetDirectoryName(FileOf(picture))!);
            File.Copy(AnyPicture, FileOf(picture));
        }

        File.WriteAllText(Path.Combine(folder.FullName, "art", "catalogue.xml"), Catalogue);
        stage = new Stage(new() { Content = new([folder.FullName], [typeof(AssetMap).Assembly]) });
        stage.Start();
        stage.Logger.Received += (line, _, _) => log.Add(line);
    }

    [Theory]
    [InlineData("KIT/coin.webp", "kit/coin", "kit")]
    [InlineData("town/roofs/red", "town/roofs/red", "town")]
    [InlineData("faces/hob", "faces/hob", "")]
    [InlineData("Portraits/hob_icon", "portraits/hob_icon", "")]
    public void An_asset_is_found_whatever_the_case_and_extension_and_knows_its_bundle(string asked, string identifier, string bundle)
    {
        AssetPath found = AssetMap.ResolvePath(asked);

        Assert.Equal((identifier, bundle), (found.Identifier, found.BundleID));
        Assert.NotNull(ResourceLoader.Load<Sprite>(asked));
    }

    [Theory]
    [InlineData("kit/gem", "Resource gem not represented in directory kit/")]
    [InlineData("Portraits/nobody_icon", "Directory portraits/ not represented in AssetMap")]
    [InlineData(AssetMap.Path, "not found in \"prefabs/settings/resourcemap\"")] // there, but no picture
    public void What_is_missing_comes_back_as_null_and_is_logged_only_on_request(string asked, string complaint)
    {
        Assert.Null(ResourceLoader.Load<Sprite>(asked, throwResourceNotFoundError: false));
        Assert.Empty(log);

        Assert.Null(ResourceLoader.Load<Sprite>(asked));
        Assert.Contains(complaint, Assert.Single(log));
    }

    [Fact]
    public void A_directory_lists_only_what_stands_directly_in_it() =>
        Assert.Equal(["town/back"], ResourceLoader.GetPaths("Town/").Select(asset => asset.Path));

    [Fact]
    public void A_picture_falls_back_on_its_stand_in_and_without_one_the_failure_names_the_first()
    {
        Assert.Same(ResourceLoader.Load<Sprite>("kit/coin"), ResourceLoaderUI.LoadSpriteByPath("kit/gem", "kit/coin"));
        Assert.Equal("kit/gem", Assert.Throws<SpriteNotFoundException>(() => ResourceLoaderUI.LoadSpriteByPath("kit/gem", "kit/ore")).Path);
        Assert.Throws<NullOrEmptyPathException>(() => ResourceLoaderUI.LoadSpriteByPath("", "kit/coin"));
    }

    [Fact]
    public void A_bundle_that_has_failed_is_loaded_by_the_next_try_and_then_needs_its_files_no_more()
    {
        var loader = new AssetBundleLoader(stage.Resources);
        var progress = new LoadingProgress("", priority: 0, weight: 1);
        File.WriteAllText(FileOf("town/back"), "damaged");

        Assert.IsType<InvalidDataException>(Finish(() => loader.LoadAsync(progress)).Exception?.InnerException);
        File.Copy(AnyPicture, FileOf("town/back"), overwrite: true);
        Assert.True(Finish(() => loader.LoadAsync(progress)).IsCompletedSuccessfully);
        File.Delete(FileOf("town/back"));

        Assert.Equal(("loading_assets", 1), (progress.Status, progress.Progress));
        Assert.True(ResourceLoader.Load<Sprite>("town/back")!.Size.X > 0);
    }

    public void Dispose()
    {
        stage.Dispose();
        folder.Delete(recursive: true);
    }

    private string FileOf(string picture) => Path.Combine(folder.FullName, "art", $"{picture}.png");

    private Task Finish(Func<Task> start)
    {
        stage.Enter(); // the test may run on another thread than the constructor, where an earlier stage would wait for the answers
        Task load = start();
        bool ended = SpinWait.SpinUntil(
            () =>
            {
                stage.RunFrames();
                return load.IsCompleted;
            },
            TimeSpan.FromMinutes(1));
        Assert.True(ended, "The load never ended");
        return load;
    }
}

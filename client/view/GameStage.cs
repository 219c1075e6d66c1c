using Brassfold.Cinderlot.Model.Installers;
using Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;
using Brassfold.Common.Model.Settings;
using Zelkor.ZelkorLib.Data;

namespace Brassfold.Cinderlot.View;

/// <summary>Builds and starts the whole game on a <see cref="Stage"/>, for the program, tests, tools and benchmarks.</summary>
public static class GameStage
{
    public const string FirstScene = "FirstScene";

    public static ContentLibrary Content { get; } =
        new([ContentLibrary.GameFolder], [typeof(GameStage).Assembly, typeof(MainBehaviour).Assembly]);

    /// <summary>
    /// Loads the game's layouts, styles and some vector images and initializes the message types in the background, so that they are ready
    /// when the game needs them. Returns immediately.
    /// </summary>
    public static void Prepare()
    {
        Task.Run(Content.Read);
        Task.Run(() => new ZelkorSerializer().RegisterTypesFromAttribute(typeof(MainBehaviour).Assembly));
    }

    /// <summary>
    /// Creates the container that provides the models and view-models. Can run on another thread. The bindings of the installers in
    /// <paramref name="last"/> take precedence over earlier ones.
    /// </summary>
    public static Container BuildGame(this Stage stage, params IEnumerable<Installer> last) => stage.BuildServices(
    [
        new CommonModelInstaller(), new GameModelInstaller(), new GameStateMachinesInstaller(),
        new CommonViewModelInstaller(), new GameViewModelInstaller(), new GameViewInstaller(), .. last,
    ]);

    public static void StartGame(this Stage stage, params IEnumerable<Installer> last) => stage.StartGame(stage.BuildGame(last));

    /// <summary>
    /// Opens the first scene. If the developer tools are enabled, also opens their panels. Normally, the stage loads these layouts from
    /// <see cref="Content"/>.
    /// </summary>
    public static void StartGame(this Stage stage, Container services)
    {
        stage.Start(FirstScene, services);

        // Load the built-in texts, because the loading screen needs them before anything is downloaded.
        stage.Container.Resolve<ILocalizationInternal>().InitBuiltinLocalization();

        var settings = stage.Container.Resolve<ClientSettings>();
        if (!settings.DeveloperTools) return;

        if (settings.Mail is not null) stage.Resources.Open("TesterPanel");
        stage.Resources.Open("DeveloperTools");
    }
}

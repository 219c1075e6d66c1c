using Brassfold.Cinderlot.Model.Installers;
using Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;
using Brassfold.Common.Model.Settings;
using Zelkor.ZelkorLib.Data;

namespace Brassfold.Cinderlot.View;

/// <summary>Puts the whole game on a stage, for the program and for the tests alike.</summary>
public static class GameStage
{
    public const string FirstScene = "FirstScene";

    public static ContentLibrary Content { get; } =
        new([ContentLibrary.GameFolder], [typeof(GameStage).Assembly, typeof(MainBehaviour).Assembly]);

    /// <summary>Does on other threads what the first picture and the services will wait for.</summary>
    public static void Prepare()
    {
        Task.Run(Content.Read);
        Task.Run(() => new ZelkorSerializer().RegisterTypesFromAttribute(typeof(MainBehaviour).Assembly));
    }

    /// <summary>Builds all models and view-models, also on another thread. What <paramref name="last"/> binds wins.</summary>
    public static Container BuildGame(this Stage stage, params IEnumerable<Installer> last) => stage.BuildServices(
    [
        new CommonModelInstaller(), new GameModelInstaller(), new GameStateMachinesInstaller(),
        new CommonViewModelInstaller(), new GameViewModelInstaller(), new GameViewInstaller(), .. last,
    ]);

    public static void StartGame(this Stage stage, params IEnumerable<Installer> last) => stage.StartGame(stage.BuildGame(last));

    /// <summary>The stage takes its scenes from <see cref="Content"/>.</summary>
    public static void StartGame(this Stage stage, Container services)
    {
        stage.Start(FirstScene, services);

        // The loading screen speaks before anything is downloaded.
        stage.Container.Resolve<ILocalizationInternal>().InitBuiltinLocalization();

        var settings = stage.Container.Resolve<ClientSettings>();
        if (!settings.DeveloperTools) return;

        if (settings.Mail is not null) stage.Resources.Open("TesterPanel");
        stage.Resources.Open("DeveloperTools");
    }
}

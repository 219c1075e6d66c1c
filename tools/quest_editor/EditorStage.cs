using Brassfold.Cinderlot.ViewModel.Quests.Installers;
using Cinderlot.ContentCompiler;
using Cinderlot.Engine.Platform;

namespace Cinderlot.QuestEditor;

/// <summary>Creates the stage of the quest editor and starts the editor on it. The program and the tests use the same code.</summary>
public static class EditorStage
{
    private static readonly ContentLibrary Content = new(
        [ContentLibrary.GameFolder, Path.Combine(ContentLibrary.GameFolder, "../tools/quest_editor")],
        [typeof(GameStage).Assembly, typeof(EditorStage).Assembly]);

    /// <param name="dataFolder">
    /// The folder of the project. If it is null, the editor opens the project from which the game is built.
    /// </param>
    public static Stage Create(string? dataFolder = null, TextWriter? log = null) => new(new()
    {
        Content = Content,
        Device = new DesktopDevice("Cinderlot quests", dataFolder ?? Path.Combine(ContentLibrary.GameFolder, "quests")),
        LogOutput = log,
    });

    public static void StartEditor(this Stage stage, params IEnumerable<Installer> last)
    {
        stage.Start("EditorScene", [new Editing.BuilderModelInstaller(), new BuilderViewModelInstaller(), new KeyInstaller(), .. last]);
        stage.Container.Resolve<ILocalizationInternal>().InitBuiltinLocalization();
    }

    /// <summary>Offers the keys of the game's own tables in text fields, whichever project is open.</summary>
    private sealed class KeyInstaller : Installer
    {
        protected override void InstallBindings() => BindInstance(new KeyCatalogue(ContentLibrary.GameFolder));
    }
}

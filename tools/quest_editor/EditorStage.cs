using Brassfold.Cinderlot.ViewModel.Quests.Installers;
using Cinderlot.ContentCompiler;
using Cinderlot.Engine.Platform;

namespace Cinderlot.QuestEditor;

/// <summary>Puts the quest editor on a stage, for the program and for the tests alike.</summary>
public static class EditorStage
{
    private static readonly ContentLibrary Content = new(
        [ContentLibrary.GameFolder, Path.Combine(ContentLibrary.GameFolder, "../tools/quest_editor")],
        [typeof(GameStage).Assembly, typeof(EditorStage).Assembly]);

    /// <param name="dataFolder">Holds the project; null takes the game's own, from which its next build is made.</param>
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

    /// <summary>Fields offer the keys of the game's own tables, whichever project is edited.</summary>
    private sealed class KeyInstaller : Installer
    {
        protected override void InstallBindings() => BindInstance(new KeyCatalogue(ContentLibrary.GameFolder));
    }
}

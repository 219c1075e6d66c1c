using System.Diagnostics;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Quests.Builder;
using Brassfold.Cinderlot.Tests.Play;
using Brassfold.Cinderlot.ViewModel.Quests;
using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Model.Quests.Tests.Play;

/// <summary>The whole way of a change: from the editor through the compiler and the host to the player.</summary>
public sealed class PlayedStoryTests : IDisposable
{
    private const ushort TollGate = 655;

    private readonly DirectoryInfo content = Directory.CreateTempSubdirectory("content-");

    public PlayedStoryTests()
    {
        foreach (string folder in (string[])["tables", "texts", "locations", "quests"]) CopyContent(folder);

        // On the road he meets the people whose talk is changed.
        string tests = Path.Combine(content.FullName, "tables", "ABTesting.csv");
        File.WriteAllText(tests, File.ReadAllText(tests).Replace("ftue_new,0", "ftue_new,1").Replace("ftue_town,1", "ftue_town,0"));
    }

    private string GameFiles => Path.Combine(content.FullName, "GameData");

    public void Dispose() => content.Delete(recursive: true);

    [Fact]
    public void What_a_designer_saves_is_what_the_game_plays()
    {
        using (var editor = new TestEditor(Path.Combine(content.FullName, "quests")))
        {
            PutTalkBeforeScrap(editor);
            editor.Save();
        }
        Compile();

        using var host = new TestHost(LoadTables(), settings => settings.GameFiles = GameFiles);
        TestClient game = host.AddClient().LogIn(WinAtTollGate);
        IReadOnlyModelItem<float> scrap = game.Get<IPlayerResourcesModel>().Resources[ResourceEnum.Scrap];
        float before = scrap.Value;
        Answer("quest_655_50_answer_2");
        Assert.Equal(before, scrap.Value);
        Answer("quest_655_201_answer_1");

        Assert.Equal(before + 81, scrap.Value);

        void Answer(string key)
        {
            var talk = game.Get<IDialogueViewModel>();
            talk.OnOptionSelected(talk.Options.Value!.Single(option => option.OptionsKey == key).ID);
            game.Settle();
        }
    }

    private IStuff LoadTables() => StuffCatalogue.LoadAsync(MemoryStorage.Load(GameFiles)).GetAwaiter().GetResult();

    private static void PutTalkBeforeScrap(TestEditor editor)
    {
        editor.Selector.Select(TollGate);
        var gift = editor.Editor.Nodes.OfType<Builder.IGiveItemsNode>().Single(node => node.Entities[0] is { Key.Value: "Scrap", Count.Value: 80 });
        gift.Entities[0].Count.Set(81);

        editor.Editor.CreateNode(NodeTypeEnum.Menu);
        var talk = (Builder.IMenuNode)editor.Editor.Nodes[^1];
        talk.SetStage(gift.Stage.Value);
        talk.SetNpcId("npc_nib");
        talk.SetNpcKey("quest_655_201");
        talk.AddOption();
        talk.Options[0].SetLongKey("quest_655_201_answer_1");

        foreach (Builder.ITransition way in editor.Editor.Nodes.SelectMany(node => node.Transitions))
        {
            if (way.TargetNode.Value == gift.Target) way.Close(talk);
        }
        talk.Transitions[0].Close(gift);
    }

    private static void WinAtTollGate(Seed seed)
    {
        Lib.Model.Quests.Quests quests = seed.Player.Quests;
        foreach (int talk in (int[])[20, 25, 30]) quests.DialogueOptionSelected($"quest_655_{talk}_answer_1");
        quests.BattleEnded(true);
    }

    private void CopyContent(string folder)
    {
        string source = Path.Combine(ProjectFolder.Content, folder);
        foreach (string file in Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories))
        {
            var copy = new FileInfo(Path.Combine(content.FullName, folder, Path.GetRelativePath(source, file)));
            copy.Directory!.Create();
            File.Copy(file, copy.FullName);
        }
    }

    private void Compile()
    {
        string compiler = Path.Combine(AppContext.BaseDirectory, "Cinderlot.ContentCompiler.dll");
        using Process run = Process.Start(new ProcessStartInfo("dotnet", [compiler, content.FullName, GameFiles]) { RedirectStandardError = true })!;
        string mistakes = run.StandardError.ReadToEnd();
        run.WaitForExit();
        Assert.Equal((0, ""), (run.ExitCode, mistakes));
    }
}

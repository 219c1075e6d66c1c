using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Model.Quests.Builder;

namespace Brassfold.Cinderlot.Model.Quests.Tests.Editing;

public sealed class ChangesTests : IDisposable
{
    private const ushort WaterTruck = 2971;

    private readonly ProjectFolder folder = new() { Project = ProjectFolder.Story, Layout = ProjectFolder.StoryLayout };
    private readonly TestEditor editor;

    public ChangesTests()
    {
        editor = folder.StartEditor();
        editor.Selector.Select(WaterTruck);
    }

    private Builder.IQuest Quest => editor.Selector.Selected.Value!;

    public void Dispose()
    {
        editor.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void A_quest_is_marked_as_unsaved_while_it_differs_from_the_file()
    {
        IMenuNode dialogue = Quest.Target.Nodes.OfType<IMenuNode>().First();
        string? key = dialogue.Options[0].ShortKey.Value;
        List<bool> marks = [];
        Quest.Saved.Bind(marks.Add, invokeOnStart: true);

        dialogue.Options[0].SetShortKey("other");
        dialogue.Options[0].SetShortKey(key);
        Quest.CreateNode(NodeTypeEnum.Menu);
        editor.Save();
        Quest.Target.Nodes.OfType<IMenuNode>().Last().CreateOption();

        Assert.Equal([true, false, true, false, true, false], marks);
        Assert.All(editor.Selector.All.Except([Quest]), other => Assert.True(other.Saved.Value));
    }

    [Fact]
    public void Load_restores_the_last_saved_project()
    {
        editor.Editor.SetName("Nonsense");
        editor.Editor.CreateNode(NodeTypeEnum.Battle);
        editor.Selector.Create();

        editor.Selector.Load();
        editor.Run(editor.Selector.LoadAsync()); // the second click of a double click, while the first load is running

        Assert.IsType<SelectorEntryState>(editor.Window);
        Assert.Empty(editor.Selector.Active);
        editor.Save();
        Assert.Equal(ProjectFolder.Story, folder.Project);
        Assert.Equal(ProjectFolder.StoryLayout, folder.Layout);
    }

    [Fact]
    public void A_file_counts_as_changed_even_if_another_program_restores_an_older_save()
    {
        editor.Save();
        folder.Project = ProjectFolder.Story.Replace("\"A Day Off\"", "\"A Day On\"");
        folder.Layout = new Regex("\"PositionX\": ").Replace(ProjectFolder.StoryLayout, "$&9", count: 1);
        editor.Run(editor.Selector.LoadAsync());
        var data = editor.Get<Builder.IData>();
        Assert.Equal((null, 0), (data.ReadExternalChange(), data.FindExternalMoves().Length));

        folder.Project = ProjectFolder.Story;
        folder.Layout = ProjectFolder.StoryLayout;

        Assert.NotNull(data.ReadExternalChange());
        Assert.Single(data.FindExternalMoves());
    }

    [Theory]
    [InlineData("QuestProject.json")]
    [InlineData("QuestEditorProject.json")]
    public void Loading_a_damaged_file_shows_an_error_and_changes_nothing(string file)
    {
        Vector2[] places = [.. editor.Selector.All.Select(quest => quest.Position.Value)];
        editor.Editor.SetName("Nonsense");
        File.WriteAllText(Path.Combine(folder.Root, "Builder", file), "<<<<<<< HEAD");

        editor.Selector.Load();
        editor.RunUntil(() => editor.Window is ErrorState);

        Assert.Contains(file, editor.CloseError());
        Assert.Equal("Nonsense", Quest.Target.Name.Value);
        Assert.Equal(places, editor.Selector.All.Select(quest => quest.Position.Value));
        editor.Save();
        Assert.Equal(ProjectFolder.StoryLayout, folder.Layout);
    }
}

namespace Brassfold.Cinderlot.Model.Quests.Tests.Editing;

public sealed class EditorTests : IDisposable
{
    private readonly ProjectFolder folder = new();
    private readonly TestEditor editor;
    private readonly QuestSketch quest;

    public EditorTests()
    {
        editor = folder.StartEditor();
        quest = new QuestSketch("root > talk > battle1 > battle2 > exit", editor.Holder);
    }

    public void Dispose()
    {
        editor.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData("title", "title")]
    [InlineData("", "")]
    [InlineData("1st_title", "old")]
    public void If_the_user_enters_an_invalid_text_key_the_old_one_stays(string typed, string expected)
    {
        quest.Quest.TitleKey.Set("old");

        editor.Editor.SetTitleKey(typed);

        Assert.Equal(expected, editor.Editor.TitleKey.Value);
    }

    [Fact]
    public void The_search_buttons_step_through_all_nodes_that_contain_the_search_words()
    {
        List<ushort> shown = [];
        editor.Editor.OnNodeFocused += shown.Add;
        editor.Editor.Nodes[2].UpdatePosition(new Vector2(100, 50));

        editor.Editor.OnSearchChange("  BATTLE  0 ");
        Assert.Equal(new Vector2(-300, 50), editor.Editor.Position.Value);

        editor.Editor.SearchButtonNext();
        editor.Editor.SearchButtonNext();
        editor.Editor.SearchButtonPrew();
        Assert.Equal([3, 4, 4, 3], shown);

        // The search must skip the deleted node.
        quest.Quest.DeleteNode(3);
        editor.Editor.SearchButtonPrew();
        editor.Editor.SearchButtonNext();
        Assert.Equal([3, 4, 4, 3, 4], shown);

        editor.Editor.OnSearchChange("missing");
        editor.Editor.SearchButtonNext();
        Assert.Equal(5, shown.Count);

        // After another quest is opened, the buttons search for the same text there.
        editor.Editor.OnSearchChange("battle");
        editor.Selector.Create();
        editor.Editor.CreateNode(NodeTypeEnum.Root);
        editor.Editor.CreateNode(NodeTypeEnum.Battle);
        editor.Editor.SearchButtonNext();
        Assert.Equal(2, shown[^1]);
    }
}
